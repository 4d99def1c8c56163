namespace Tessaron.Battle.TechnicalAttack;

using Tessaron.Battle.Player;
using Tessaron.Engine;

/// <summary>The buttons of a hero's great moves.</summary>
// To come: the buttons.
public class TechnicalAttackButtonManager : Component
{
    public virtual void Initialize(PlayerObject playerObject) { }

    public void SetButtonEnable(bool isEnable) { }
}
