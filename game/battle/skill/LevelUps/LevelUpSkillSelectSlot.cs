namespace Tessaron.Battle.Skill;

using System.Numerics;
using Tessaron.Engine;

/// <summary>A reel that runs through the icons of skills and stops at the one that it offers.</summary>
public sealed class LevelUpSkillSelectSlot : Component
{
    /// <summary>Canvas units a second.</summary>
    public const float ScrollSpeed = 2000;

    static readonly Vector2[] initialSlotPoint = [Vector2.Zero, new(0, 120)];

    public Button button;

    /// <summary>Two, which follow each other.</summary>
    [Field] List<Image> skillIcons = [];

    /// <summary>Comes when the reel has stopped.</summary>
    [Field] Label detailText;

    List<BattleSpecialSkillData> specialSkillDataList = [];

    public bool IsSetRealSkill { get; private set; }

    /// <summary>Null when there was nothing left to offer; then the slot isn't seen.</summary>
    public BattleSpecialSkillData? SpecialSkillData { get; private set; }

    public void Set(SpecialSkillManager manager, BattleSpecialSkillData? skill)
    {
        SpecialSkillData = skill;
        Object.IsActiveSelf = skill != null;
        specialSkillDataList = [.. manager.TotalSpecialSkillDataList.Where(known => known.IsAcquireable)];
        IsSetRealSkill = false;
        detailText.Text = "";
        for (int i = 0; i < skillIcons.Count; i++)
        {
            skillIcons[i].Rect.Offset = initialSlotPoint[i];
            ShowAny(skillIcons[i]);
        }
    }

    /// <summary>To be called in each frame while the reels run.</summary>
    public void Scroll(float seconds)
    {
        if (IsSetRealSkill)
            return;
        foreach (var icon in skillIcons)
            icon.Rect.Offset -= new Vector2(0, ScrollSpeed * seconds);
        if (skillIcons.Exists(icon => icon.Rect.Offset.Y > 0))
            return;
        // The lower one comes again from above.
        skillIcons.Sort(static (a, b) => b.Rect.Offset.Y.CompareTo(a.Rect.Offset.Y));
        for (int i = 0; i < skillIcons.Count; i++)
            skillIcons[i].Rect.Offset = initialSlotPoint[i];
        ShowAny(skillIcons[^1]);
    }

    public void SetRealSkill()
    {
        IsSetRealSkill = true;
        for (int i = 0; i < skillIcons.Count; i++)
            skillIcons[i].Rect.Offset = initialSlotPoint[i];
        Show(skillIcons[0], SpecialSkillData);
        detailText.Text = SpecialSkillData?.SkillDetail ?? "";
    }

    /// <summary>What only passes by takes no draw of the battle's own chances.</summary>
    void ShowAny(Image icon) =>
        Show(icon, specialSkillDataList.Count > 0 ? specialSkillDataList[RandomGenerator.Global.Range(0, specialSkillDataList.Count)] : SpecialSkillData);

    static void Show(Image icon, BattleSpecialSkillData? skill)
    {
        icon.Sprite = skill?.IconSprite;
        icon.Enabled = icon.Sprite != null;
    }
}
