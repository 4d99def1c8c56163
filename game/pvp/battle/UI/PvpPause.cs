namespace Tessaron.Pvp.UI;

using System.Globalization;
using Tessaron.Battle;
using Tessaron.Battle.UI;
using Tessaron.Battle.Weapon;
using Tessaron.Data;
using Tessaron.Define;
using Tessaron.Engine;
using Tessaron.Util;
using SpecialSkillData = Tessaron.Battle.Skill.SpecialSkillData;
using Type = Tessaron.Define.Type;

/// <summary>The pause of a match: tells what its foes are like and how much time is left. The ring keeps its order, for no replay would know of another one.</summary>
public sealed class PvpPause : Pause
{
    [Field] Image attributeIcon, firstTypeIcon, secondTypeIcon;
    [Field] Label attributeText, typeText;

    /// <summary>Where the clock of the match hangs meanwhile.</summary>
    [Field] SceneObject timePlace;

    PvpGameTimeAnimation pvpGameTimeAnimation = null!;
    SceneObject? pvpGameTimeAnimationParent;
    Reference<int> battleLevel = new();

    /// <summary>Whoever only looks on or practises loses nothing by leaving.</summary>
    public string LeaveTerm { get; set; } = "";

    protected override string LeaveQuestion => Localization.GetText(LocalizeSheet.Battle, LeaveTerm);
    protected override int NowLevel => battleLevel;

    /// <param name="battleLevel">Of the watched hero.</param>
    public void Initialize(
        BattleCharacterData battleCharacterData, Reference<int> battleLevel, IReadOnlyList<PlayerWeaponInformation> playerWeaponInformation,
        CharacterDetailDialog characterDetailDialog, WeaponDetailDialog weaponDetailDialog, IReadOnlyList<SpecialSkillData> specialSkillDataList,
        PvpStageNameData pvpStageNameData, PvpGameTimeAnimation pvpGameTimeAnimation)
    {
        (this.battleLevel, this.pvpGameTimeAnimation) = (battleLevel, pvpGameTimeAnimation);
        Initialize(battleCharacterData, playerWeaponInformation, characterDetailDialog, weaponDetailDialog, specialSkillDataList);
        ShowAttribute(attributeIcon, attributeText, pvpStageNameData.EnemyAttribute);
        firstTypeIcon.Sprite = FindSprite(pvpStageNameData.FirstEnemyType);
        secondTypeIcon.Sprite = FindSprite(pvpStageNameData.SecondEnemyType);
        typeText.Text = string.Format(
            CultureInfo.InvariantCulture, Localization.GetText(LocalizeSheet.Common, "CommonList", 30), NameOf(pvpStageNameData.FirstEnemyType), NameOf(pvpStageNameData.SecondEnemyType));
        pvpGameTimeAnimationParent = pvpGameTimeAnimation.Object.Parent;
        RestartCallback += () => pvpGameTimeAnimation.Object.SetParent(pvpGameTimeAnimationParent, keepWorldPlace: false);
    }

    public override void PauseStart()
    {
        if (Object.IsActive || !CanPause)
            return;
        pvpGameTimeAnimation.Object.SetParent(timePlace, keepWorldPlace: false);
        base.PauseStart();
    }

    /// <summary>Nobody is told: what was put on the match is gone.</summary>
    public override void ReturnMainMenu()
    {
        BattleUtility.I.Time.GameStop(Object);
        PvpManager.Leave();
    }

    static string NameOf(Type type) => Localization.GetText(LocalizeSheet.Define, "TypeList", (int)type);
}
