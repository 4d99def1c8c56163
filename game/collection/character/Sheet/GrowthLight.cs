namespace Tessaron.Character.CharacterDetail;

using Tessaron.Engine;
using Tessaron.MainMenu;

/// <summary>The light behind and before a hero who has just grown, and what rises out of it.</summary>
public sealed class GrowthLight : Component
{
    /// <summary>What both figures play.</summary>
    [Field] string motion;

    [Field] CanvasFigure skeletonFront, skeletonBack;

    /// <summary>Copied below its parent each time.</summary>
    [Field] UpFadeAnime rising;
    [Field] SceneObject risingParent;

    readonly List<UpFadeAnime> risen = [];

    /// <summary>Begins anew if it still shines.</summary>
    public void Play()
    {
        foreach (var skeleton in new[] { skeletonFront, skeletonBack })
        {
            skeleton.Enabled = true;
            skeleton.Figure.Player.Set(motion, false);
        }
        risen.Add(rising.Copy(risingParent));
    }

    public void Hide() => skeletonFront.Enabled = skeletonBack.Enabled = false;

    /// <summary>Also ends what still rises.</summary>
    public void Clear()
    {
        Hide();
        foreach (var left in risen)
            left.Alive()?.Object.Destroy();
        risen.Clear();
    }
}
