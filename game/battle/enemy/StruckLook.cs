namespace Tessaron.Battle.Enemy;

/// <summary>What one sees of a hit on an enemy: it turns pale for a moment and winces.</summary>
sealed class StruckLook(EnlargementSkeletonAnimation figure, ChangingLook changing)
{
    const float FlashTime = 0.06f;

    /// <summary>At more, its outline would be lost against the sky, and with it what it is about to do.</summary>
    const float FlashAmount = 0.35f;

    /// <summary>A ring of weapons strikes a dozen times a second; the enemy would do nothing but flicker.</summary>
    const float Pause = 0.3f;

    float elapsed = float.PositiveInfinity;

    public void Begin()
    {
        if (elapsed < Pause)
            return;
        elapsed = 0;
        if (!changing.IsPlaying)
            figure.Player.PlayOver("Hurt");
    }

    public void Step(float delta)
    {
        elapsed += delta;
        var look = figure.MeshRenderer.Values;
        (look.IsFlash, look.FlashAmount) = (elapsed <= FlashTime, FlashAmount);
    }
}
