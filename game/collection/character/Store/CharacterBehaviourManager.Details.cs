namespace Tessaron.Character;

using System.Numerics;
using Tessaron.Data;

public sealed partial class CharacterBehaviourManager
{
    /// <summary>Opens the sheet on which a hero whom the player has is raised.</summary>
    public void OnOpenDetails(UserCharacterData user, CharacterData master, Action? closeCallback) => throw new NotImplementedException();

    /// <summary>Opens a sheet to look at, with values of anybody.</summary>
    public void OnOpenDetails(int lv, int limit, int upCountHp, int upCountAttack, int upCountLuck, List<bool> openMagicSkills, List<bool> openTechnicalAttacks, CharacterData master, Action? closeCallback) =>
        throw new NotImplementedException();

    /// <summary>Opens a sheet to look at: what the hero can become.</summary>
    public void OnOpenDetails(CharacterData master, Action? closeCallback) => throw new NotImplementedException();

    /// <summary>Explains a knack beside the place in the world that was tapped.</summary>
    public void OpenTechnicalAttackDetailDialog(TechnicalAttackData data, Vector2 position, bool isResources = false) => throw new NotImplementedException();
}
