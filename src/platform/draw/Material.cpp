/*
 * Stores shader parameters as a list of values sorted by parameter number, and turns parameter
 * names into those numbers. Create and Copy put materials into one list that owns them until
 * Destroy or DestroyAll, and hand out a Ref; CreateShared leaves ownership to its caller. The main
 * texture and color always take the first two places, so they are read by index and skipped when
 * looks are compared.
 */
#include "platform/draw/Material.h"

#include <algorithm>
#include <deque>
#include <map>

#include "platform/draw/Shader.h"

namespace {

/// These two are passed per vertex, so they have fixed ids and come first in each material.
constexpr size_t MAIN_TEX = 0, COLOR = 1, OTHERS = 2;

struct Names {
    std::map<std::string, int, std::less<>> Numbers{{"_MainTex", MAIN_TEX}, {"_Color", COLOR}};
    // A deque keeps its strings in place as it grows, so references returned by Name() stay valid.
    std::deque<std::string> List{"_MainTex", "_Color"};
};
Names& AllNames() {
    static Names names;
    return names;
}

std::vector<std::unique_ptr<Material>>& Living() {
    static std::vector<std::unique_ptr<Material>> living;
    return living;
}

Ref<Material>& DefaultMaterial() {
    static Ref<Material> sprite;
    return sprite;
}

}  // namespace

ParamId::ParamId(std::string_view name) {
    Names& names = AllNames();
    const auto found = names.Numbers.find(name);
    if (found != names.Numbers.end()) {
        m_number = found->second;
        return;
    }
    m_number = static_cast<int>(names.List.size());
    names.List.emplace_back(name);
    names.Numbers.emplace(name, m_number);
}

const std::string& ParamId::Name() const { return AllNames().List[static_cast<size_t>(m_number)]; }

Material::Material(const Shader& shader) : Name(shader.Name()), m_shader(&shader) {
    // These must be added in the order of MAIN_TEX and COLOR, which index m_values directly.
    m_values.emplace_back("_MainTex", std::shared_ptr<Texture>());
    m_values.emplace_back("_Color", Color());
}

Material::~Material() = default;

Ref<Material> Material::Create(std::string_view shader) {
    const Shader* found = Shader::Find(shader);
    if (!found) return nullptr;
    return Living().emplace_back(new Material(*found)).get();
}

std::shared_ptr<Material> Material::CreateShared(std::string_view shader) {
    const Shader* found = Shader::Find(shader);
    return std::shared_ptr<Material>(found ? new Material(*found) : nullptr);
}

const Ref<Material>& Material::Default() {
    Ref<Material>& sprite = DefaultMaterial();
    if (!sprite) sprite = Create("Sprite");
    return sprite;
}

Ref<Material> Material::Copy() const {
    Material& copy = *Living().emplace_back(new Material(*m_shader));
    copy.Name = Name + " (copy)";
    copy.m_values = m_values;
    return copy;
}

void Material::Destroy() {
    // This deletes the material itself, so no member may be used afterwards. One from CreateShared
    // is not in the list and stays untouched.
    std::erase_if(Living(), [this](const auto& one) { return one.get() == this; });
}

void Material::DestroyAll() { Living().clear(); }

void Material::SetValue(ParamId id, Value value) {
    // Finds the first parameter whose number is not smaller, to replace it or insert before it.
    // With 0, 1 and 5 present, setting 3 gives 0, 1, 3, 5.
    const auto at = std::ranges::lower_bound(m_values, id.Number(), {}, [](const auto& v) { return v.first.Number(); });
    if (at != m_values.end() && at->first == id) {
        at->second = std::move(value);
    } else {
        m_values.emplace(at, id, std::move(value));
    }
}

// The pointer is valid only until SetValue inserts another parameter, which can move the values.
const Material::Value* Material::Find(ParamId id) const {
    const auto found = std::ranges::find(m_values, id, &std::pair<ParamId, Value>::first);
    return found == m_values.end() ? nullptr : &found->second;
}

const std::shared_ptr<Texture>& Material::MainTexture() const {
    static const std::shared_ptr<Texture> none;
    const auto* texture = std::get_if<std::shared_ptr<Texture>>(&m_values[MAIN_TEX].second);
    return texture ? *texture : none;
}

Color Material::MainColor() const {
    const Color* color = std::get_if<Color>(&m_values[COLOR].second);
    return color ? *color : Color();
}

bool Material::LooksLike(const Material& other) const {
    if (this == &other) return true;
    // Lengths are compared too, so a parameter set in only one of the materials makes them differ.
    return m_shader == other.m_shader &&
           std::equal(m_values.begin() + OTHERS, m_values.end(), other.m_values.begin() + OTHERS, other.m_values.end());
}
