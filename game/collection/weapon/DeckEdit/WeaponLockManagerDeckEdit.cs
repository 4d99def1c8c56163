namespace Tessaron.Weapon;

using Tessaron.Engine;

/// <summary>Takes two more buttons along into the mode for locks.</summary>
public class WeaponLockManagerDeckEdit : WeaponLockManager
{
    [Field] SceneObject okButton, skillButton, buttonParent;

    public override void StartLockEdit()
    {
        base.StartLockEdit();
        MoveButtons(lockGroupSafeArea);
    }

    public override void OnClose()
    {
        base.OnClose();
        MoveButtons(buttonParent);
    }

    void MoveButtons(SceneObject parent)
    {
        if (lockEditAction == null)
            return;
        Move(okButton, parent);
        Move(skillButton, parent);
    }
}
