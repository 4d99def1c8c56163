/*
 * Moves the two buttons into lockGroupSafeArea once the base class has really switched the lock
 * mode on, and back to buttonParent when MoveOut is called.
 */
namespace Tessaron.Weapon;

using Tessaron.Engine;

/// <summary>Takes two more buttons along into the mode for locks.</summary>
public class WeaponLockManagerDeckEdit : WeaponLockManager
{
    [Field] SceneObject okButton, skillButton, buttonParent;

    public override void StartLockEdit()
    {
        base.StartLockEdit();
        if (IsLockMode)
            MoveButtons(lockGroupSafeArea);
    }

    protected override void MoveOut() => MoveButtons(buttonParent);

    void MoveButtons(SceneObject parent)
    {
        Move(okButton, parent);
        Move(skillButton, parent);
    }
}
