namespace Tessaron.Engine;

using System.Text.Json.Serialization;

/// <summary>The member of an enumeration that a field reads for numbers that name none; without it, it is the one with the number 0.</summary>
[AttributeUsage(AttributeTargets.Field)]
public sealed class FallbackAttribute<TEnum>(TEnum member) : JsonConverterAttribute where TEnum : struct, Enum
{
    public override JsonConverter CreateConverter(Type type) => new MemberConverter<TEnum>(member);
}
