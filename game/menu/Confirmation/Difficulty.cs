namespace Tessaron.MainMenu.BattleConfirmation;

using Tessaron.Engine;

/// <summary>The name of a difficulty in its colours.</summary>
public sealed class Difficulty : Component
{
    [Field] Label text;
    [Field] Image backGround, frame;

    public void SetData(string name, Color one, Color two, Color three) => (text.Text, text.Color, backGround.Color, frame.Color) = (name, one, two, three);
}
