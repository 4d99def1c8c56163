namespace Tessaron.Battle.UI;

using Tessaron.Battle.Player;
using Tessaron.Util;

/// <summary>All about the hero of the battle.</summary>
public sealed class CharacterDetailDialog : CommonDialog
{
    public void Initialize(PlayerObject playerObject) => throw new NotImplementedException();
}
