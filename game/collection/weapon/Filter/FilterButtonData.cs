namespace Tessaron.MainMenu;

using Tessaron.Define;

/// <summary>One condition by which lists of weapons can be narrowed. Only the value that belongs to its kind counts.</summary>
public sealed record FilterButtonData
{
    public FilterButtonSettings.FilterContent filterContent;
    public Rarity rarity;
    public Attribute attribute;
    public MagicSkillType skill;
    public int lv;

    /// <summary>0 for weapons that have never evolved, 1 for those that have.</summary>
    public int evolution;
}
