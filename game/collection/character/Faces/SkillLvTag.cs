namespace Tessaron.Character;

using System.Globalization;
using Tessaron.Engine;

/// <summary>A level in battle at which a hero may choose a boon.</summary>
public sealed class SkillLvTag : Component
{
    [Field] Label text;

    public SceneObject Obj => Object;

    public void SetLv(int lv) => text.Text = lv.ToString(CultureInfo.InvariantCulture);
}
