/*
 * Reads textures and sprites from PNG files, materials from XML and shader texts from GLSL.
 * Pictures take their settings from the sprites.xml beside them. A material looks up its shader by
 * name while it is read, so Shader::AddAll has to come before the first material.
 */
#include "platform/asset/Assets.h"
#include "platform/asset/XmlElement.h"
#include "platform/device/Log.h"
#include "platform/draw/Material.h"
#include "platform/draw/Shader.h"
#include "platform/draw/Sprite.h"

namespace {

/// Returns a picture's entry in the sprites.xml of its folder, or an empty element if it has none.
XmlElement EntryOf(const std::string& path) {
    // The path "a/b/c" gives "a/b/sprites". Without a slash, rfind's npos plus 1 wraps to 0, and
    // the list is plain "sprites".
    const std::string list = path.substr(0, path.rfind('/') + 1) + "sprites";
    const std::optional<AssetBytes> bytes = Assets::Bytes(list + ".xml");
    if (!bytes) return {};
    const std::string name = Assets::NameOf(path);
    for (XmlElement& entry : XmlElement::Read(*bytes, list).Children) {
        // The element may be moved out, since the tree that it belongs to is dropped on return.
        if (entry.Get("name") == name) return std::move(entry);
    }
    return {};
}

std::shared_ptr<Texture> ReadTexture(const AssetBytes& bytes, const std::string& path) {
    return Texture::FromPng(bytes, EntryOf(path).Get("filter") != "point");
}
ASSET_KIND(Texture, "png", ReadTexture)

std::shared_ptr<Sprite> ReadSprite(const AssetBytes& bytes, const std::string& path) {
    const XmlElement entry = EntryOf(path);
    auto texture = Texture::FromPng(bytes, entry.Get("filter") != "point");
    if (!texture) return nullptr;
    texture->Name = Assets::NameOf(path);
    auto sprite = Sprite::Whole(std::move(texture));
    // The present value is the fallback, so an entry needs to name only what differs from a sprite
    // of the whole picture.
    sprite->Area = entry.Value("area", sprite->Area);
    sprite->Pivot = entry.Value("pivot", sprite->Pivot);
    sprite->Border = entry.Value("border", sprite->Border);
    sprite->PixelsPerUnit = entry.Value("pixels-per-unit", sprite->PixelsPerUnit);
    return sprite;
}
ASSET_KIND(Sprite, "png", ReadSprite)
ASSET_ROOT(Sprite, "sprites")

/// Reads a material such as `<material shader="Fade" _Range="0.5" _Color="#2E1F16" _MaskTex="Texture/mask"/>`.
std::shared_ptr<Material> ReadMaterial(const AssetBytes& bytes, const std::string& path) {
    const XmlElement element = XmlElement::Read(bytes, path);
    auto material = Material::CreateShared(element.Get("shader"));
    if (!material) {
        element.Source.Complain("no shader named '" + std::string(element.Get("shader")) + "'");
        return nullptr;
    }
    material->Name = Assets::NameOf(path);
    for (const XmlElement::Attribute& attribute : element.Attributes) {
        float number = 0;
        Vec4 vector;
        Color color;
        // Other attributes, such as the shader's name, are not parameters.
        if (!attribute.Name.starts_with('_')) continue;
        const ParamId id(attribute.Name);
        // The type is found by trying: "0.5" is a number, "#2E1F16" is a colour, and what fits
        // nothing is taken as the path of a texture. The order matters, since the last case
        // accepts any text. _Color skips the vector, so that four plain numbers cannot be stored
        // there as one.
        if (ParseField(attribute.Text, number)) {
            material->Set(id, number);
        } else if (attribute.Name != "_Color" && ParseField(attribute.Text, vector)) {
            material->Set(id, vector);
        } else if (ParseField(attribute.Text, color)) {
            material->Set(id, color);
        } else {
            material->Set(id, Assets::Get<Texture>(attribute.Text));
        }
    }
    return material;
}
ASSET_KIND(Material, "xml", ReadMaterial)
ASSET_ROOT(Material, "material")

struct ShaderText {
    // ReadShader leaves the name empty, and AddAll passes it to Add, so it has to be filled in
    // between.
    std::string Name, Paint;
};
std::shared_ptr<ShaderText> ReadShader(const AssetBytes& bytes, const std::string&) {
    return std::make_shared<ShaderText>(ShaderText{{}, {bytes.begin(), bytes.end()}});
}
ASSET_KIND(ShaderText, "glsl", ReadShader)

}  // namespace

bool Shader::AddAll() {
    bool fine = true;
    // A shader that fails does not keep the others from being added; it only makes the result
    // false.
    for (const auto& shader : Assets::Folder<ShaderText>("shaders"))
        fine &= Add(shader->Name, shader->Paint) != nullptr;
    if (!Find("Sprite")) Log::Line("there is no shader named Sprite, so nothing will be drawn");
    return fine && Find("Sprite");
}
