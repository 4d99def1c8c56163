namespace Tessaron.Define;

public static class AllianceDefine
{
    /// <summary>All boosts of the chosen categories, in the order of their numbers.</summary>
    public static List<AllianceParameter> GetParameter(AllianceCategory category) =>
        [.. Enum.GetValues<AllianceParameter>().Where(parameter => (CategoryOf(parameter) & category) != 0)];

    static AllianceCategory CategoryOf(AllianceParameter parameter) => (AllianceCategory)(1 << (int)parameter / 100);
}
