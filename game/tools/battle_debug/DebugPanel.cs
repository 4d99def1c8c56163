namespace Tessaron.Battle.BattleDebug;

using Tessaron.Battle.Player;
using Tessaron.Battle.Skill;
using Tessaron.Battle.Weapon;
using Tessaron.Engine;
using Tessaron.Tools;
using Tessaron.Util;

/// <summary>What the developers' panels over all kinds of battles can do with a hero. While one is open, the battle stands still.</summary>
public partial class DebugPanel : Component
{
    /// <summary>Seen while the panel is open.</summary>
    public SceneObject black, buttons;

    /// <summary>The sub-menus, of which at most one is seen, and the buttons that open them: each has the name of its menu.</summary>
    public SceneObject menus, tabs;

    public Button openButton, recoveryButton, characterSkillButton;

    List<SceneObject> menuList = [];
    bool isSetCharacterMagicSkill = true;

    protected PlayerObject PlayerObject { get; private set; } = null!;

    /// <summary>Whether the panel may open.</summary>
    protected virtual bool CanBegin => true;

    static TimeManager BattleTime => BattleUtility.I.Time;

    /// <summary>Opens or closes the panel.</summary>
    public void SwitchDebug()
    {
        black.IsActiveSelf = !black.IsActiveSelf;
        buttons.IsActiveSelf = black.IsActiveSelf;
        if (black.IsActiveSelf)
        {
            BattleTime.GameStop(Object);
            Director.I.BackKey.AddKeyCallback(Object, SwitchDebug, isEnabled: true);
            return;
        }
        Director.I.BackKey.RemoveKeyCallback(Object);
        BattleTime.ResetTimeScale(Object);
        OnClosed();
        foreach (var menu in menuList)
            menu.IsActiveSelf = false;
    }

    /// <summary>Shows a sub-menu in place of any other, or hides it.</summary>
    public void SwitchMenuActive(SceneObject menu)
    {
        foreach (var other in menuList)
            other.IsActiveSelf = other == menu && !other.IsActiveSelf;
    }

    /// <summary>Heals all wounds.</summary>
    public void Recovery() => PlayerObject.Recovery(PlayerObject.MaxHitPoint);

    /// <summary>Takes the hero's own traits away, or gives them back.</summary>
    public void SwitchCharacterSkill(Button button)
    {
        isSetCharacterMagicSkill = !isSetCharacterMagicSkill;
        foreach (var skill in PlayerObject.CharacterData.MagicSkillDataList)
            if (isSetCharacterMagicSkill)
                PlayerObject.SkillManager!.AddSkillData(skill);
            else
                PlayerObject.SkillManager!.RemoveSkillData(skill);
        PlayerObject.MainSkillManager.SkillResetting();
        button.Tint(isRed: !isSetCharacterMagicSkill);
    }

    /// <summary>Called once, as soon as the battle can be seen.</summary>
    protected virtual void Begin() { }

    /// <summary>The battle runs again.</summary>
    protected virtual void OnClosed() { }

    /// <param name="skillPool">All that can be given.</param>
    protected void Connect(PlayerObject playerObject, PlayerWeaponDeckManager weapons, BaseSpecialSkillManager skills, IEnumerable<SpecialSkillData> skillPool)
    {
        PlayerObject = playerObject;
        ConnectWeapons(weapons);
        ConnectSkills(skills, skillPool);
    }

    protected override void OnStarted()
    {
        openButton.Clicked = SwitchDebug;
        recoveryButton.Clicked = Recovery;
        characterSkillButton.Clicked = () => SwitchCharacterSkill(characterSkillButton);
        menuList = [.. menus.Children];
        foreach (var menu in menuList)
            tabs.Find(menu.Name)!.Get<Button>()!.Clicked = () => SwitchMenuActive(menu);
        openButton.Object.IsActiveSelf = false;
        StartRoutine(BeginLate());
    }

    /// <summary>Pictures that are asked for while all is being loaded would wait for the next time.</summary>
    IEnumerator<Wait> BeginLate()
    {
        while (BattleUtility.IsNull || !BattleUtility.I.IsResourceLoadComplete || !CanBegin)
            yield return Wait.NextFrame;
        Begin();
        SwitchDebug();
        openButton.Object.IsActiveSelf = true;
    }
}
