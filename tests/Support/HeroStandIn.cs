namespace Tessaron.Tests;

using System.Numerics;
using Tessaron.Battle.Player;
using Tessaron.Data;

/// <summary>A hero without a body, who stands where it is put. It must be made in a started battle.</summary>
public abstract class HeroStandIn : PlayerObject
{
    protected HeroStandIn()
    {
        CharacterData = new(new UserCharacterData());
        MainSkillManager = new(new(() => 1), ComboManager);
    }

    public override Vector2 Center { get => Position; set => Position = value; }
    public override bool IsAntiTimeStop => false;
}
