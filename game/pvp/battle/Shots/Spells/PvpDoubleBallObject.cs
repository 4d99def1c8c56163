namespace Tessaron.Pvp;

using Tessaron.Battle.BattleUnit;
using Tessaron.Define.Pvp;
using Tessaron.Engine;

/// <summary>Two balls in the colour of their side.</summary>
public sealed class PvpDoubleBallObject : DoubleBallObject, IPvpAiRecognitionObject, IPvpWatched
{
    /// <summary>How far apart they get, in their own measure.</summary>
    const float Spread = 3;

    [Derived] public WatchPlayerType WatchPlayerType { get; set; }

    protected override string ColorName => this.SideColor();

    float IPvpAiRecognitionObject.Range => Spread * Object.Place.Scale.Y;
}
