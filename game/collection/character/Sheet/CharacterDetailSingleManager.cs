namespace Tessaron.Character.CharacterDetail;

using Tessaron.Character.CharacterSelect;
using Tessaron.Data;
using Tessaron.Define;
using Tessaron.Engine;
using Tessaron.MainMenu;
using Tessaron.Util;
using Tessaron.Util.Header;

/// <summary>
/// Holds the hero whose sheet is open, for everything on the sheet. Whoever changes the hero does so by <see cref="Grow"/>,
/// and then all of it shows the new values.
/// </summary>
public sealed partial class CharacterDetailSingleManager : SingletonComponent<CharacterDetailSingleManager>
{
    [Field] HeaderManager header;

    /// <summary>Takes the dialogs that lie below the head; the front one those above it.</summary>
    [Field] SceneObject canvas, canvasFront;

    [Field] MagicSkillOpenDialog magicSkillOpenDialogPfb;
    [Field] TechnicalAttackOpenDialog technicalAttackOpenDialogPfb;
    [Field] StatusUpDialog statusUpDialogPfb;
    [Field] CharaLimitUpDialog limitUpDialogPfb;
    [Field] CharacterDetailTutorialManager tutorial;

    MagicSkillOpenDialog? magicSkillOpenDialog;
    TechnicalAttackOpenDialog? technicalAttackOpenDialog;
    StatusUpDialog? statusUpDialog;
    CharaLimitUpDialog? limitUpDialog;

    Action? onCloseMagicSkillDialog, onCloseTechnicalAttackDialog;
    Action<int>? onOpenMagicSkill, onOpenTechnicalAttack;

    /// <summary>The hero has changed, or another one is shown.</summary>
    public event Action? OnDataChangeEvent;

    public CharacterData CharacterData { get; private set; } = null!;

    /// <summary>The very record of the store.</summary>
    public UserCharacterData UserCharacterData { get; private set; } = null!;

    public IReadOnlyDictionary<int, WeaponSkillData> SkillDataDic { get; private set; } = null!;
    public IReadOnlyDictionary<int, TechnicalAttackData> TechnicalDataDic { get; private set; } = null!;

    /// <summary>Only while another hero is being shown: nothing celebrates then.</summary>
    public bool IsDataSetting { get; private set; }

    /// <summary>The alliance points that growing brings.</summary>
    public AllianceDefineSet AllianceDefine { get; private set; } = null!;

    /// <summary>The hero is away on an expedition, and can't grow.</summary>
    public bool IsPunitiveForceSortieing { get; private set; }

    public HeaderManager Header => header;

    public void Init(IReadOnlyDictionary<int, WeaponSkillData> skillDataDic, IReadOnlyDictionary<int, TechnicalAttackData> technicalDataDic)
    {
        (SkillDataDic, TechnicalDataDic) = (skillDataDic, technicalDataDic);
        header.Init(false);
        AllianceDefine = DataStore.AllianceBoost.LoadDefineMaster();
        tutorial.Init();
    }

    public void SetData(CharacterData characterData, UserCharacterData userCharacterData)
    {
        (CharacterData, UserCharacterData) = (characterData, userCharacterData);
        IsPunitiveForceSortieing = DataStore.PunitiveForce.GetAllSortieCharacters().Contains(characterData.Id);
        IsDataSetting = true;
        CallDataChangeEvent();
        IsDataSetting = false;
        allianceBoostObj.IsActiveSelf = false;
    }

    public void CallDataChangeEvent() => OnDataChangeEvent?.Invoke();

    /// <summary>For lessons, like the next three.</summary>
    public void SetCloseMagicSkillDialogCallback(Action? action) => onCloseMagicSkillDialog = action;

    public void SetCloseTechnicalAttackDialogCallback(Action? action) => onCloseTechnicalAttackDialog = action;
    public void SetOpenMagicSkillCallback(Action<int>? action) => onOpenMagicSkill = action;
    public void SetOpenTechnicalAttackCallback(Action<int>? action) => onOpenTechnicalAttack = action;

    /// <param name="index">The place of the trait in the hero's list.</param>
    public void OpenMagicSkillOpenDialog(int index)
    {
        var dialog = magicSkillOpenDialog ??= magicSkillOpenDialogPfb.Copy(canvasFront);
        dialog.SetData(index);
        dialog.OpenDialog();
        dialog.SetCloseAction(onCloseMagicSkillDialog);
        dialog.SetOpenMagicSkillCallback(() => onOpenMagicSkill?.Invoke(index));
    }

    /// <param name="index">The place of the knack in the hero's list.</param>
    public void OpenTechnicalAttackOpenDialog(int index)
    {
        var dialog = technicalAttackOpenDialog ??= technicalAttackOpenDialogPfb.Copy(canvasFront);
        dialog.SetData(index);
        dialog.OpenDialog();
        dialog.SetCloseAction(onCloseTechnicalAttackDialog);
        dialog.SetOpenTechnicalAttackCallback(() => onOpenTechnicalAttack?.Invoke(index));
    }

    public void OpenStatusUpDialog(SeedStatus seedStatus)
    {
        statusUpDialog ??= statusUpDialogPfb.Copy(canvas);
        statusUpDialog.SetData(seedStatus);
        statusUpDialog.SetOpenAction(() => tutorial.SeedTutorial?.Step4());
        statusUpDialog.SetCloseAction(tutorial.StartCharacterDetailTutorial);
        statusUpDialog.OpenDialog();
    }

    public void OpenCharaLimitUpDialog()
    {
        limitUpDialog ??= limitUpDialogPfb.Copy(canvas);
        limitUpDialog.OpenDialog();
        limitUpDialog.Init();
        tutorial.StartCharacterOverLimitTutorial();
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        header.ShopCloseEvent += CallDataChangeEvent;
        header.SetShopEnterCallback(() => SetCovered(true));
        header.SetShopCloseCallback(() => SetCovered(false));
        allianceBoostButton.SetClick(GoToAllianceBoost);
        allianceBoostNoticeIcon.Init();
        allianceBoostObj.IsActiveSelf = false;
    }

    protected override void OnDestroyed() => OnDataChangeEvent = null;

    /// <summary>The way back leads through the choice of heroes, and from there to where the sheet was opened.</summary>
    static void GoToAllianceBoost()
    {
        if (Scene.Find<CharacterSelectManager>() is { } choice)
        {
            choice.GoToAllianceBoost();
            return;
        }
        if (!MainMenuManager.IsNull)
            Director.I.TempData.Add(TempKey.ToCharaSelect, (SceneName.MainMenu, (int)MainMenuManager.I.NowPage));
        SceneLink.OpenAllianceBoost(SceneName.CharacterSelect);
    }

    /// <summary>The quick shop lies over the sheet, and what stands out from it would show.</summary>
    void SetCovered(bool isCovered)
    {
        allianceBoostCanvasGroup.Alpha = isCovered ? 0 : 1;
        allianceBoostCanvasGroup.TakesTaps = !isCovered;
        if (isCovered)
            limitUpDialog?.SetAlphaHide();
        else
            limitUpDialog?.SetAlphaView();
    }
}
