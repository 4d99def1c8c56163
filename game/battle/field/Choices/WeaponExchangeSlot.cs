namespace Tessaron.Battle;

using Tessaron.Battle.UI;
using Tessaron.Engine;

/// <summary>A weapon of the ring while the player thinks about giving it up: then it tilts and pales.</summary>
public sealed class WeaponExchangeSlot : Component
{
    public WeaponIcon weaponSlot;
    [Field] Animator animator;

    bool isGivenUp;

    [Derived]
    public bool IsGivenUp
    {
        get => isGivenUp;
        set => animator.SetBool("isGivenUp", isGivenUp = value);
    }
}
