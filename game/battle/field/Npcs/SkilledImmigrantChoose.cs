/*
 * Runs the meeting in which the hero picks a gift for free. SelectStart asks the GiftChoice for an
 * offer and opens the panel, ChooseEnd has the chosen gift taken, and the end callback reports
 * that the meeting is over. Initialize must come before SelectStart, since it supplies the choice
 * and the callback.
 */
namespace Tessaron.Battle;

using Tessaron.Battle.Skill;
using Tessaron.Battle.UI;
using Tessaron.Battle.Weapon;
using Tessaron.Engine;
using Tessaron.Util;

/// <summary>Somebody gives the hero a boon or a weapon, just so.</summary>
public sealed class SkilledImmigrantChoose : SkillChooseEvent
{
    [Field] Animator animator;
    [Field] GiftChoice choice;
    [Field] BattleButton okButton;
    [Field] SceneObject background, weaponCountGroupParent;

    BattlePanel panel = null!;
    Action? endCallback;

    /// <summary>Brings a weapon into the ring, and tells whether it went there.</summary>
    public event Action<PlayerWeaponData, Action<bool>>? GetWeapon;

    public override SceneObject Background => background;
    public override SceneObject WeaponCountGroupParent => weaponCountGroupParent;

    public void Initialize(SpecialSkillManager specialSkillManager, PlayerWeaponDeckManager playerWeaponDeckManager, WeaponDetailDialog details, Action callback)
    {
        endCallback = callback;
        choice.Initialize(specialSkillManager, playerWeaponDeckManager, details, SetSkillData);
        okButton.SetClick(ChooseEnd);
    }

    public void SelectStart()
    {
        // With nothing to offer the panel stays shut and the callback runs at once, so the meeting
        // may be over before SelectStart returns; NpcManager.EventStart checks for that.
        if (choice.Offer())
            panel.Open(BattlePanel.FadeIn);
        else
            endCallback?.Invoke();
    }

    /// <summary>
    /// GetWeapon is read at the click, so handlers added after Initialize still count. The battle
    /// is saved before the panel begins to close, and the end callback is left to the panel.
    /// </summary>
    public void ChooseEnd() => choice.Take(GetWeapon, () =>
    {
        BattleUtility.I.SaveSuspendData();
        choice.CloseDetail();
        panel.Close(BattlePanel.FadeOut, endCallback);
    });

    protected override void OnCreated() => panel = new(this, animator);

    protected override void OnDestroyed()
    {
        panel.Clear();
        endCallback = null;
        GetWeapon = null;
    }
}
