/*
 * Holds the values of one hero's sheet and fills its parts from them; the rows of traits and
 * knacks read them back through the singleton. Init must come before a sheet is opened, since it
 * brings the dictionaries in which the rows look up their data. OpenAndSetData fills the sheet,
 * fades out, waits for the figure and only then shows the sheet and fades in.
 * OpenAndSetDataNonFade does without the fades and the back key, and OnClose hides the sheet
 * behind a fade and tells the caller.
 */
namespace Tessaron.Character.CharacterDetailLite;

using System.Globalization;
using Tessaron.Character.CharacterDetail;
using Tessaron.Data;
using Tessaron.Engine;
using Tessaron.Util;
using Tessaron.Util.Header;

/// <summary>A hero's sheet to look at, with values that the caller gives. Nothing on it can be changed.</summary>
public sealed class CharacterDetailLiteManager : SingletonComponent<CharacterDetailLiteManager>
{
    [Field] HeaderManager header;

    /// <summary>All that is seen.</summary>
    [Field] SceneObject obj;

    [Field] BackButton backButton;
    [Field] CharaSkeletonGraphicView skeleton;
    [Field] CharaNameRareGroup charaNameRareGroup;
    [Field] CharaWeaponIcon charaWeaponIcon;
    [Field] CharaStatusGroup charaStatusGroup;
    [Field] SkillGetLvGroup skillGetLvGroup;
    [Field] CharaMagicSkillScrollLite charaMagicSkillScroll;
    [Field] TechnicalAttackViewPortLite technicalAttackViewPort;
    [Field] SkillToggle skillToggle;
    [Field] Label limitCountText;

    /// <summary>The hero, who makes room for the quick shop.</summary>
    [Field] SceneObject charaGroup;

    Action? closeCallback;
    /// <summary>
    /// Holds only the open knacks, so once one is shut its places no longer match those of
    /// TechnicalAttackList and OpenTechnicalAttacks.
    /// </summary>
    List<CharacterTechnicalAttackData> technicalList = [];

    public HeaderManager Header => header;
    /// <summary>
    /// Null until the first SetData, so no row may be filled before that.
    /// </summary>
    public CharacterData CharacterData { get; private set; } = null!;
    public int Lv { get; private set; }
    public int Limit { get; private set; }
    public int UpCountHp { get; private set; }
    public int UpCountAttack { get; private set; }
    public int UpCountLuck { get; private set; }
    public IReadOnlyList<bool> OpenMagicSkills { get; private set; } = [];
    public IReadOnlyList<bool> OpenTechnicalAttacks { get; private set; } = [];
    public IReadOnlyDictionary<int, WeaponSkillData> SkillDataDic { get; private set; } = null!;
    public IReadOnlyDictionary<int, TechnicalAttackData> TechnicalDataDic { get; private set; } = null!;

    public void Init(IReadOnlyDictionary<int, WeaponSkillData> skillDataDic, IReadOnlyDictionary<int, TechnicalAttackData> technicalDataDic)
    {
        (SkillDataDic, TechnicalDataDic) = (skillDataDic, technicalDataDic);
        header.Init(false);
        backButton.SetClick(OnClose);
        header.SetShopEnterCallback(() => charaGroup.IsActiveSelf = false);
        header.SetShopCloseCallback(() => charaGroup.IsActiveSelf = true);
    }

    public void OpenAndSetData(
        int lv, int limit, int upCountHp, int upCountAttack, int upCountLuck, List<bool> openMagicSkills, List<bool> openTechnicalAttacks,
        CharacterData characterData, CharacterWeaponData characterWeaponData, Action? closeCallback)
    {
        // Hidden at once, so that a sheet that is still open isn't seen changing its values before
        // the fade has covered it.
        obj.IsActiveSelf = false;
        SetData(lv, limit, upCountHp, upCountAttack, upCountLuck, openMagicSkills, openTechnicalAttacks, characterData, characterWeaponData, closeCallback);
        // The fade in waits inside the figure's callback, so the screen stays covered until the
        // figure has loaded.
        Director.I.Fade.FadeOut(() => LoadFigure(() =>
        {
            Object.SiblingIndex = int.MaxValue;
            obj.IsActiveSelf = true;
            skillToggle.Init(technicalList, TechnicalDataDic);
            // Registered under obj, by which OnClose removes it again.
            Director.I.BackKey.AddKeyCallback(obj, OnClose, true);
            Director.I.Fade.FadeIn(null, FadeManager.FadeTime);
        }), FadeManager.FadeTime, true);
    }

    /// <summary>At the highest level.</summary>
    public void OpenAndSetDataLvMax(
        int limit, int upCountHp, int upCountAttack, int upCountLuck, List<bool> openMagicSkills, List<bool> openTechnicalAttacks,
        CharacterData characterData, CharacterWeaponData characterWeaponData, Action? closeCallback) =>
        OpenAndSetData(
            CharacterLevelLimitDataManager.I.MaxLv, limit, upCountHp, upCountAttack, upCountLuck, openMagicSkills, openTechnicalAttacks,
            characterData, characterWeaponData, closeCallback);

    /// <summary>Only fills the sheet; the caller shows it.</summary>
    public void OpenAndSetDataNonFade(
        int lv, int limit, int upCountHp, int upCountAttack, int upCountLuck, List<bool> openMagicSkills, List<bool> openTechnicalAttacks,
        CharacterData characterData, CharacterWeaponData characterWeaponData, Action? closeCallback)
    {
        SetData(lv, limit, upCountHp, upCountAttack, upCountLuck, openMagicSkills, openTechnicalAttacks, characterData, characterWeaponData, closeCallback);
        skillToggle.Init(technicalList, TechnicalDataDic);
        // Nothing waits for the figure here: the sheet may already be in view when it appears.
        LoadFigure(null);
    }

    /// <summary>Seeds and traits that count for the values are those of the player's own hero.</summary>
    public void SetData(
        int lv, int limit, int upCountHp, int upCountAttack, int upCountLuck, List<bool> openMagicSkills, List<bool> openTechnicalAttacks,
        CharacterData characterData, CharacterWeaponData characterWeaponData, Action? closeCallback)
    {
        (Lv, Limit, UpCountHp, UpCountAttack, UpCountLuck) = (lv, limit, upCountHp, upCountAttack, upCountLuck);
        (OpenMagicSkills, OpenTechnicalAttacks, CharacterData, this.closeCallback) = (openMagicSkills, openTechnicalAttacks, characterData, closeCallback);
        // The slot is the knack's place in the hero's list and is looked up in
        // openTechnicalAttacks, which must reach as far or the lookup throws. Three knacks with
        // true, false, true leave the first and the third.
        technicalList = [.. characterData.TechnicalAttackList.Where((_, slot) => openTechnicalAttacks[slot])];
        charaStatusGroup.SetStatus(characterData, lv, limit);
        charaNameRareGroup.SetNameRarity(characterData, characterWeaponData);
        charaWeaponIcon.SetWeapon(characterWeaponData);
        skillGetLvGroup.SetSpecialSkillsOpenLv(characterData.SpecialSkillLvList);
        // This call and technicalAttackViewPort.SetData get no values but read them from the
        // singleton, so the properties above must be set by now.
        charaMagicSkillScroll.UpdateCountView();
        technicalAttackViewPort.SetData();
        int most = CharacterLevelLimitDataManager.I.GetMaxLimit(characterData.Rarity);
        // A limit of 2 where 5 is the most reads +2/5.
        limitCountText.Text = string.Create(CultureInfo.InvariantCulture, $"+{limit}/{most}");
    }

    /// <summary>
    /// Serves the back button and the back key alike. The caller's callback runs after the sheet is
    /// hidden and before the fade in starts, so what it changes is in place when the picture
    /// returns.
    /// </summary>
    public void OnClose() => Director.I.Fade.FadeOut(() =>
    {
        obj.IsActiveSelf = false;
        Director.I.BackKey.RemoveKeyCallback(obj);
        closeCallback?.Invoke();
        Director.I.Fade.FadeIn(null, FadeManager.FadeTime);
    }, FadeManager.FadeTime, true);

    /// <summary>Another hero may be opened before the figure has come; then this one is forgotten.</summary>
    void LoadFigure(Action? completed)
    {
        // Remembered to tell a late answer apart. When another hero has been set meanwhile,
        // completed is dropped too, so the older opening neither shows the sheet nor fades in.
        var master = CharacterData;
        var resources = Director.I.Resource;
        resources.LoadCharacter(master.ModelName, () =>
        {
            if (!obj.IsAlive() || CharacterData != master)
                return;
            // Fetched by the same name and size that were loaded.
            skeleton.SetSkeleton(resources.GetCharacter(master.ModelName, skeleton.Size), master.AdjustScale, master.AdjustMix);
            completed?.Invoke();
        }, skeleton.Size);
    }
}
