namespace Tessaron.Battle.UI;

/// <summary>What the result shows just now.</summary>
public enum ResultPhase
{
    /// <summary>The sum counts up.</summary>
    Animation,
    /// <summary>Experience leads on to the next rank.</summary>
    RankGauge,
    RankUp,
    Record,
    /// <summary>Chests open one after the other.</summary>
    RewardOpen,
    ButtonsMove,
    /// <summary>The player decides what comes next.</summary>
    End,
    FadeOut,
    AdvertisementDirection,
    AdvertisementRankGauge,
}
