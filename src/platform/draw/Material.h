#pragma once

#include <memory>
#include <string>
#include <string_view>
#include <variant>
#include <vector>

#include "platform/draw/Texture.h"
#include "platform/object/Ref.h"

/// The number that stands for a parameter's name, the same all through a run.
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

    /// None for an unknown shader. Lives until Destroy.
    static Ref<Material> Create(std::string_view shader);
    static const Ref<Material>& Default();       ///< "Sprite"
    Ref<Material> Copy() const;                  ///< its name begins with the original's
    void Destroy();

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
    const Shader& UsedShader() const { return *m_shader; }
    const std::vector<std::pair<ParamId, Value>>& Values() const { return m_values; }
    std::string Name;

private:
    explicit Material(const Shader& shader) : m_shader(&shader) {}
    void SetValue(ParamId id, Value value);
    const Value* Find(ParamId id) const;

    const Shader* m_shader;
    std::vector<std::pair<ParamId, Value>> m_values;
};
