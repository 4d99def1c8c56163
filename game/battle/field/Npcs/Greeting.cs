namespace Tessaron.Battle;

using Tessaron.Define;
using Tessaron.Define.Battle;
using Tessaron.Engine;
using Tessaron.Util;

/// <summary>What somebody at the gate says when the hero comes: one of three things.</summary>
public sealed class Greeting : Component
{
    const int Count = 3;

    public NpcType Person;

    [Field] Label text;

    protected override void OnEnabled() =>
        text.Text = Localization.GetText(LocalizeSheet.Battle, $"NpcGreeting_{(int)Person}", RandomGenerator.Global.Range(0, Count));
}
