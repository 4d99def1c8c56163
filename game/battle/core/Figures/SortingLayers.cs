namespace Tessaron.Battle;

/// <summary>
/// What is drawn over what. One always sees oneself in a fight: all that flies, glows and bursts for heroes lies behind them, and only
/// bullets that may hurt them come before them. Templates say these names, too.
/// </summary>
public static class SortingLayers
{
    /// <summary>The scenery. Weapons wait there, behind the foes, and in climbs their blasts burst there: a boss's raised fist is seen through all of them.</summary>
    public const string Default = "Default";

    public const string Foes = "Foes", Shots = "Shots", Effects = "Effects", Player = "Player";

    /// <summary>They hang on somebody, with words and numbers over them on the next one. None of them hides a bullet.</summary>
    public const string Bars = "Bars", Signs = "Signs";

    public const string Danger = "Danger", DeadlyPlayer = "DeadlyPlayer";

    /// <summary>All else that is written.</summary>
    public const string Screen = "Screen";

    public const string Overlay = "Overlay";

    public static readonly string[] FromBackToFront = [Default, Foes, Shots, Effects, Player, Bars, Signs, Danger, DeadlyPlayer, Screen, Overlay];
}
