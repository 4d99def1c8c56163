namespace Tessaron.Battle.Player;

using Tessaron.Battle.UI;
using Tessaron.Define.Battle;
using Tessaron.Engine;

/// <summary>A level to come at which the hero may choose a skill.</summary>
public sealed class SpecialSkillLevelIcon : Component
{
    public CanvasRect rectTransform;
    public CanvasGroup canvasGroup;
    [Field] Number number;

    public int Level => number.NowNumber;

    public void SetLevel(int level) => number.SetNumber(level, NumberStandard.Center);
}
