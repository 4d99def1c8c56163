namespace Tessaron.Weapon;

using Tessaron.Engine;

/// <summary>The picture of a weapon's or hero's skill.</summary>
public class MagicSkillIcon : Component
{
    public void SetActive(bool isActive) => throw new NotImplementedException();

    public void SetSpriteByPath(string iconName) => throw new NotImplementedException();
}
