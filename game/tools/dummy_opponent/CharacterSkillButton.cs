namespace Tessaron.CreatePvpDummyUser;

using Tessaron.Data;
using Tessaron.Data.Network;
using Tessaron.Engine;
using Tessaron.Tools;
using Tessaron.Util;

/// <summary>A trait of a hero: white when it is open, red when it isn't, and of no use below its level.</summary>
public sealed class CharacterSkillButton : Component
{
    const int FirstLateLevel = 2;

    [Field] Image image;
    [Field] Button button;

    readonly LatePicture icon = new();
    IReadOnlyList<WeaponSkillData> weaponSkillDataList = [];
    DeckCharacterData deckCharacterData = new();
    CharacterMagicSkillData characterMagicSkillData = new();

    /// <summary>Whether a developer has opened it.</summary>
    [Derived] public bool IsOpen { get; set; }

    public bool IsLevelEnable => deckCharacterData.Level >= characterMagicSkillData.ReleaseLevel;

    /// <summary>Early ones are open anyway.</summary>
    public bool IsOpenEnable => characterMagicSkillData.ReleaseLevel < FirstLateLevel || IsOpen;

    public bool IsEnable => IsLevelEnable && IsOpenEnable;

    public void Initialize()
    {
        button.Clicked = () => IsOpen = !IsOpen;
        button.Colors = new(Color.White, Color.White, Color.White.AtBrightness(0.78f), Color.White, new(0.5f, 0.5f, 0.5f));
        weaponSkillDataList = DataStore.WeaponSkill.LoadMaster();
    }

    /// <param name="deckCharacterData">Whose level counts, also when it changes later.</param>
    public void SetData(DeckCharacterData deckCharacterData, CharacterMagicSkillData characterMagicSkillData)
    {
        (this.deckCharacterData, this.characterMagicSkillData) = (deckCharacterData, characterMagicSkillData);
        var resource = Director.I.Resource;
        icon.Show(weaponSkillDataList.FirstOrDefault(row => row.Id == characterMagicSkillData.MagicSkill)?.IconName ?? "", image, null, resource.LoadMagicSkill, resource.GetMagicSkill);
    }

    protected override void OnFrame()
    {
        if (button.IsUsable != IsLevelEnable)
            button.IsUsable = IsLevelEnable;
        image.Color = IsOpenEnable ? Color.White : ToolColors.Red;
    }
}
