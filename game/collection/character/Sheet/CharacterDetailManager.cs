/*
 * Opens and closes the sheet of one hero. OpenAndSetData hands the hero to
 * CharacterDetailSingleManager, whose change event redraws the status values and the skill
 * buttons, then darkens the screen and loads the figure. Show runs when that load ends, puts the
 * figure in, makes the sheet visible, and lights the screen again once the sounds are loaded.
 * OnClose fades the same way back and tells whoever opened the sheet.
 */
namespace Tessaron.Character.CharacterDetail;

using Tessaron.Data;
using Tessaron.Define;
using Tessaron.Engine;
using Tessaron.Util;
using Define = Tessaron.Define.Define;

/// <summary>The sheet on which a hero grows. The store of heroes makes it once and keeps it.</summary>
public sealed class CharacterDetailManager : Component
{
    public static readonly IReadOnlyList<SeDefine> SeList = [SeDefine.CharacterLevelUp, SeDefine.CharacterLimitBreak];

    /// <summary>With what its dialogs play.</summary>
    static readonly SeDefine[] allSounds = [.. SeList, SeDefine.BigButtonOK];

    /// <summary>All that is seen.</summary>
    [Field] SceneObject obj;

    [Field] BackButton backButton;
    [Field] CharaSkeletonGraphicView skeletonView;
    [Field] CharaNameRareGroup charaNameRareGroup;
    [Field] CharaStatusGroupLvUp charaStatusGroup;
    [Field] SkillToggle skillToggle;
    [Field] SkillGetLvGroup skillGetLvGroup;
    [Field] LvUpButton lvUpButton;
    [Field] SceneObject punitiveForceSortieingObj;
    [Field] CharacterDetailTutorialManager tutorial;

    Action? closeCallback;

    static CharacterDetailSingleManager Shown => CharacterDetailSingleManager.I;

    static List<CharacterTechnicalAttackData> OpenKnacks => Define.GetCharacterOpenTechnicalAttackList(Shown.CharacterData, Shown.UserCharacterData);

    /// <summary>Without a record nothing opens.</summary>
    public void OpenAndSetData(UserCharacterData? userCharacterData, CharacterData characterData, CharacterWeaponData characterWeaponData, Action? closeCallback)
    {
        obj.IsActiveSelf = false;
        if (userCharacterData == null)
            return;
        // Must come before the lines below: it works out IsPunitiveForceSortieing for this hero
        // and raises the change event that fills the status values and the price of the level.
        Shown.SetData(characterData, userCharacterData);
        this.closeCallback = closeCallback;
        charaNameRareGroup.SetNameRarity(characterData, characterWeaponData);
        skillGetLvGroup.SetSpecialSkillsOpenLv(characterData.SpecialSkillLvList);
        punitiveForceSortieingObj.IsActiveSelf = Shown.IsPunitiveForceSortieing;
        lvUpButton.ClearlvUpAnime();
        Director.I.Fade.FadeOut(
            () => Director.I.Resource.LoadCharacter(characterData.ModelName, () => Show(characterData), skeletonView.Size), FadeManager.FadeTime, true);
    }

    public void OnClose() => Director.I.Fade.FadeOut(() =>
    {
        obj.IsActiveSelf = false;
        Director.I.BackKey.RemoveKeyCallback(obj);
        // Called while the screen is still dark and the sheet already hidden, so what the caller
        // changes isn't seen happening.
        closeCallback?.Invoke();
        Director.I.Fade.FadeIn(null, FadeManager.FadeTime);
    }, FadeManager.FadeTime, true);

    protected override void OnCreated()
    {
        backButton.SetClick(OnClose);
        Shown.OnDataChangeEvent += () => charaStatusGroup.SetStatusLvUp(Shown.CharacterData);
        Shown.OnDataChangeEvent += () => skillToggle.SetButton(OpenKnacks, Shown.TechnicalDataDic);
    }

    protected override void OnDestroyed()
    {
        // When the whole game shuts down, the director may be gone before this component, so it is
        // asked first.
        if (Director.I.IsAlive())
            Director.I.Sound.ClearSe(allSounds);
    }

    /// <summary>The figure has come, unless another hero was opened meanwhile.</summary>
    void Show(CharacterData characterData)
    {
        // Loading takes time: if hero A is still loading when B is opened, Shown already holds B,
        // and A's late figure is dropped here.
        if (!obj.IsAlive() || Shown.CharacterData != characterData)
            return;
        skeletonView.SetSkeleton(Director.I.Resource.GetCharacter(characterData.ModelName, skeletonView.Size), characterData.AdjustScale, characterData.AdjustMix);
        Object.SiblingIndex = int.MaxValue;
        obj.IsActiveSelf = true;
        skillToggle.Init(OpenKnacks, Shown.TechnicalDataDic);
        Director.I.BackKey.AddKeyCallback(obj, OnClose, true);
        var sound = Director.I.Sound;
        sound.RegisterSe(allSounds);
        // The mission note and the lesson wait until the sounds are loaded and the fade-in has
        // ended, so no lesson begins on a dark screen.
        sound.LoadSound(() => Director.I.Fade.FadeIn(() =>
        {
            DataStore.Mission.SaveJudgeData(MissionJudge.OnceOpenCharacterDetail, 1);
            tutorial.StartCharacterDetailTutorial();
        }, FadeManager.FadeTime));
    }
}
