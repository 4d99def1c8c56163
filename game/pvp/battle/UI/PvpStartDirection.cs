namespace Tessaron.Pvp.UI;

using Tessaron.Battle;
using Tessaron.Battle.Weapon;
using Tessaron.Define;
using Tessaron.Engine;

/// <summary>Both heroes face each other before a match, with all that they bring.</summary>
public sealed class PvpStartDirection : Component
{
    const string MainAnimationName = "animation", VsAnimationName = "VS";

    [Field] Animator mainAnimation, vsAnimation;

    /// <summary>The watched one stands at the left.</summary>
    [Field] StartDirectionSide side1P, side2P;

    /// <summary>Whether it is over.</summary>
    public bool IsDirection { get; private set; }

    /// <summary>Other colours for the right hero. To be told before it is initialised.</summary>
    [Derived] public Dye? Dye2P { set => side2P.Dye = value; }

    public void Initialize(
        string userName1PString, PlayerWeaponDeckManager player1PWeaponDeckManager, BattleCharacterData battleCharacterData1P,
        string userName2PString, PlayerWeaponDeckManager player2PWeaponDeckManager, BattleCharacterData battleCharacterData2P)
    {
        side1P.Initialize(userName1PString, player1PWeaponDeckManager, battleCharacterData1P);
        side2P.Initialize(userName2PString, player2PWeaponDeckManager, battleCharacterData2P);
        Object.IsActiveSelf = true;
        Begin(mainAnimation, MainAnimationName);
        Begin(vsAnimation, VsAnimationName);
        mainAnimation.Speed = vsAnimation.Speed = 0;
    }

    public void StartAnimation(Action callback)
    {
        BattleUtility.I.Sound.StopBgm();
        BattleUtility.I.Sound.PlaySe(SeDefine.PvpStartDirection);
        BattleUtility.I.Sound.PlaySe(SeDefine.PvpStartDirection2);
        mainAnimation.Speed = vsAnimation.Speed = 1;
        Begin(vsAnimation, VsAnimationName);
        Begin(mainAnimation, MainAnimationName);
        StartRoutine(Watch(callback));
    }

    /// <summary>Called by the motion when a hero comes down: the left one first.</summary>
    public void Land(float side) => (side == 0 ? side1P : side2P).Land();

    static void Begin(Animator animator, string motion)
    {
        animator.Play(motion, 0, 0);
        animator.Advance(0);
    }

    /// <summary>Who leaves the game for a moment misses nothing.</summary>
    IEnumerator<Wait> Watch(Action callback)
    {
        while (mainAnimation.Current.Time < 1)
        {
            mainAnimation.Speed = vsAnimation.Speed = BattleUtility.I.Time.IsStop ? 0 : 1;
            yield return Wait.NextFrame;
        }
        Object.IsActiveSelf = false;
        IsDirection = true;
        callback();
    }
}
