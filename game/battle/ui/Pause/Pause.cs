namespace Tessaron.Battle.UI;

using Tessaron.Battle.Weapon;
using Tessaron.Data;
using Tessaron.Define;
using Tessaron.Engine;
using Tessaron.Util;
using Attribute = Tessaron.Define.Attribute;
using SpecialSkillData = Tessaron.Battle.Skill.SpecialSkillData;
using Type = Tessaron.Define.Type;

/// <summary>The screen over a battle that stands still: the hero, the weapons of the ring and the boons that the tree has given.</summary>
public partial class Pause : Component
{
    const string AnimationStart = "Start", AnimationEnd = "End";

    [Field] Animator animator;
    [Field] BattleButton restartButton, returnButton;

    [Field] Label characterNameText;
    [Field] Image characterStarImage, characterAttributeImage;

    /// <summary>By their enumeration.</summary>
    [Field] List<Sprite> attributeSpriteList;

    [Field] Sprite randomAttributeSprite;

    /// <summary>By their enumeration; the first one also stands for all that it doesn't name.</summary>
    [Field] List<Sprite> enemyTypeSpriteList;

    [Field] BattleButton characterDetailButton, magicSkillButton, optionButton;

    // Both are built when they are opened for the first time.
    [Field] MagicSkillAllViewDialog magicSkillDialog;
    [Field] BattleOptionDialog battleOptionDialog;

    MagicSkillAllViewDialog? traits;
    BattleOptionDialog? options;
    CharacterDetailDialog characterDetailDialog = null!;
    BattleCharacterData characterData = null!;
    BattlePanel panel = null!;

    /// <summary>The player has looked away, and hasn't asked for it.</summary>
    bool isSurprise;

    /// <summary>The screen has gone, and it doesn't stop the battle any longer.</summary>
    public event Action? RestartCallback;

    /// <summary>Whether the battle may be stopped now.</summary>
    public Reference<bool> CanPause { get; } = new(static () => true);

    /// <summary>Asked before the battle is given up.</summary>
    protected virtual string LeaveQuestion => Localization.GetText(LocalizeSheet.Battle, "BattleList", 17);

    protected BattleOptionDialog.OptionType OptionType { get; set; } = BattleOptionDialog.OptionType.All & ~BattleOptionDialog.OptionType.PlayTime;

    /// <summary>Once a battle.</summary>
    /// <param name="playerWeaponInformationList">The ring as it is at any time, like the boons.</param>
    public void Initialize(
        BattleCharacterData characterData, IReadOnlyList<PlayerWeaponInformation> playerWeaponInformationList, CharacterDetailDialog characterDetailDialog,
        WeaponDetailDialog weaponDetailDialog, IReadOnlyList<SpecialSkillData> specialSkillDataList)
    {
        (this.characterData, this.characterDetailDialog) = (characterData, characterDetailDialog);
        (this.playerWeaponInformationList, this.weaponDetailDialog, SpecialSkillDataList) = (playerWeaponInformationList, weaponDetailDialog, specialSkillDataList);
        var hero = characterData.Data;
        characterNameText.Text = hero.CharacterName;
        characterAttributeImage.Sprite = attributeSpriteList[(int)characterData.Attribute];
        if (hero.Rarity is >= Rarity.Normal and <= Rarity.Legendary)
            characterStarImage.Piece = $"stars-{(int)hero.Rarity}";
        weaponViewTypeButton.Initialize();
    }

    /// <summary>Does nothing while the battle mustn't stop.</summary>
    public virtual void PauseStart()
    {
        if (Object.IsActive || !CanPause)
            return;
        isSurprise = false;
        panel.Open(AnimationStart);
        Director.I.BackKey.AddKeyCallback(Object, Restart, isEnabled: true);
        ShowWeapons();
        ShowSpecialSkills();
        weaponScroll.BeginRow();
        skillScroll.HorizontalPosition = 0;
    }

    /// <summary>It is there at once, for somebody who has looked away.</summary>
    public void AnimationComplete()
    {
        isSurprise = true;
        if (Object.IsActive)
            animator.Play(AnimationStart, 1);
    }

    public virtual void Restart()
    {
        Director.I.BackKey.RemoveKeyCallback(Object);
        panel.Close(AnimationEnd, () => RestartCallback?.Invoke());
    }

    /// <summary>Asks before the battle is given up.</summary>
    public virtual void GotoMainMenu()
    {
        var question = Director.I.Dialog.OpenDialog(
            Localization.GetText(LocalizeSheet.Battle, "BattleList", 16), LeaveQuestion,
            Localization.GetText(LocalizeSheet.Common, "CommonList", 8), null,
            Localization.GetText(LocalizeSheet.Common, "CommonList", 7), null).WarnOfLoss().OnYes(ReturnMainMenu);
        if (isSurprise)
            question.StartRoutine(InputPause.OutlastSurprise());
    }

    public virtual void ReturnMainMenu() => EndAtOnce();

    protected override void OnCreated()
    {
        panel = new(this, animator);
        restartButton.SetClick(() => Restart());
        returnButton.SetClick(() => GotoMainMenu());
        characterDetailButton.SetClick(() => characterDetailDialog.OpenDialog());
        optionButton.SetClick(OpenOptions);
        magicSkillButton.SetClick(OpenTraits);
        ConnectLists();
    }

    protected override void OnDestroyed()
    {
        panel.Clear();
        RestartCallback = null;
        CanPause.ClearReference();
    }

    /// <summary>Time goes on without it, and nobody sees it go.</summary>
    protected void EndAtOnce()
    {
        Object.IsActiveSelf = false;
        BattleUtility.I.Time.ResetTimeScale(Object);
    }

    /// <summary>What most foes are like.</summary>
    protected void ShowAttribute(Image image, Label text, Attribute attribute)
    {
        bool isNamed = attribute is >= Attribute.None and <= Attribute.Dark;
        image.Sprite = isNamed ? attributeSpriteList[(int)attribute] : randomAttributeSprite;
        string list = isNamed && DataStore.User.GetLocalize() != LocalizeType.English ? "AttributeTypeList" : "AttributeList";
        text.Text = Localization.GetText(LocalizeSheet.Define, list, isNamed ? (int)attribute : (int)Attribute.Random);
    }

    protected Sprite FindSprite(Type type) => enemyTypeSpriteList[(int)type < enemyTypeSpriteList.Count ? (int)type : 0];

    void OpenOptions()
    {
        options ??= battleOptionDialog.Copy(Object);
        options.SetDisplayOption(OptionType);
        options.OpenDialog();
    }

    void OpenTraits()
    {
        traits ??= magicSkillDialog.Copy(Object);
        traits.SetDataAndOpen(
            characterData.GetUserCharacterData(), [.. playerWeaponInformationList.Select(static weapon => weapon.PlayerWeaponData.GetUserWeaponData())],
            BattleUtility.I.WeaponViewStatusType, BattleUtility.I.IsResources);
    }
}
