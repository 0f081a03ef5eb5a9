#pragma once

#include <memory>
#include <string>
#include <string_view>
#include <variant>
#include <vector>

#include "platform/draw/Texture.h"
#include "platform/object/Ref.h"

/// A shader parameter's name as a number, which stays the same during a run.
class ParamId {
public:
    ParamId(std::string_view name);
    ParamId(const char* name) : ParamId(std::string_view(name)) {}
    bool operator==(const ParamId&) const = default;
    int Number() const { return m_number; }
    const std::string& Name() const;

private:
    int m_number;
};

class Shader;

/// A shader with the values of its parameters. A keyword is a parameter of 0 or 1.
class Material : public Referable {
public:
    using Value = std::variant<float, Vec4, Color, std::shared_ptr<Texture>>;

    /// Creates a material that lives until Destroy. Returns an empty Ref for an unknown shader.
    static Ref<Material> Create(std::string_view shader);
    /// Returns the material with the shader "Sprite".
    static const Ref<Material>& Default();
    /// Creates a reference-counted material.
    static std::shared_ptr<Material> CreateShared(std::string_view shader);
    /// Returns a copy whose name begins with this material's name.
    Ref<Material> Copy() const;
    void Destroy();
    static void DestroyAll();
    ~Material() override;

    template <class V>
    void Set(ParamId id, const V& value) {
        SetValue(id, Value(value));
    }
    void Set(ParamId id, int value) { SetValue(id, Value(static_cast<float>(value))); }
    template <class V>
    V Get(ParamId id) const {
        const Value* found = Find(id);
        const V* value = found ? std::get_if<V>(found) : nullptr;
        return value ? *value : V{};
    }
    const Value* Find(ParamId id) const;

    const Shader& UsedShader() const { return *m_shader; }
    const std::shared_ptr<Texture>& MainTexture() const;
    Color MainColor() const;
    /// Returns true if both can share a draw call: same shader and values, apart from `_MainTex` and `_Color`.
    bool LooksLike(const Material& other) const;
    std::string Name;

private:
    explicit Material(const Shader& shader);
    void SetValue(ParamId id, Value value);

    const Shader* m_shader;
    std::vector<std::pair<ParamId, Value>> m_values;  // sorted by id; `_MainTex` and `_Color` come first
};
