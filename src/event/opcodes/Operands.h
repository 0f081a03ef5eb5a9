#pragma once

#include <array>
#include <string>
#include <vector>

/// An opcode's operands, counted from 0 in the order of the table, and the entries of the list that ends some rows.
/// Counts and unused numbers are left out. A missing operand reads as 0 or an empty text.
class Operands {
public:
    struct Value {
        int Number = 0;
        float Real = 0;
        const std::u16string* Text = nullptr;
    };

    int Int(size_t i) const { return m_own[i].Number; }
    float Float(size_t i) const { return m_own[i].Real; }
    const std::u16string& Text(size_t i) const { return TextOf(m_own[i]); }
    size_t Size() const { return m_size; }

    size_t ListSize() const { return m_list.size(); }
    int ListInt(size_t i) const { return m_list[i].Number; }
    const std::u16string& ListText(size_t i) const { return TextOf(m_list[i]); }

    template <class Call>
    void ForEach(const Call& call) const {
        for (const Value& value : m_list) call(value.Number);
    }

    void Add(const Value& value) { m_own.at(m_size++) = value; }
    void AddToList(const Value& value) { m_list.push_back(value); }

private:
    static const std::u16string& TextOf(const Value& value) {
        static const std::u16string EMPTY;
        return value.Text ? *value.Text : EMPTY;
    }

    std::array<Value, 8> m_own;
    size_t m_size = 0;
    std::vector<Value> m_list;
};
