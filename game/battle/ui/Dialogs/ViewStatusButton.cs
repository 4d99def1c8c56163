namespace Tessaron.Battle.UI;

using Tessaron.Define;
using Tessaron.Engine;

/// <summary>A value that icons of weapons can tell, to be chosen.</summary>
public sealed class ViewStatusButton : Component
{
    public WeaponSortType viewStatusType;
    public BattleButton button;

    /// <summary>Seen while icons tell it.</summary>
    public SceneObject chosenMark;
}
