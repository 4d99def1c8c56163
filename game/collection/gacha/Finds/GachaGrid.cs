namespace Tessaron.Gacha;

using Tessaron.Define;
using Tessaron.Engine;
using Tessaron.Util;

/// <summary>All finds in one row or two. They hop in as they were drawn; the best one is a fifth larger, and rays turn behind it.</summary>
public sealed class GachaGrid : Component
{
    /// <summary>More need a second row.</summary>
    const int MostInRow = 4;

    const string HopState = "Hop", BestHopState = "HopBest";

    /// <summary>Seconds from one find to the next.</summary>
    const float HopInterval = 0.08f;

    /// <summary>Seconds until the rays appear, as their animator has it.</summary>
    const float RaysDelay = 1.1f;

    [Field] SceneObject group1, group2, rays;

    /// <summary>Copied as often as needed. Copies stay for the next shake.</summary>
    [Field] SceneObject tile;

    readonly List<SceneObject> tiles = [];
    SceneObject? best;

    /// <summary>Whether all have landed.</summary>
    public bool IsStill => tiles.TrueForAll(tile => !tile.IsActive || tile.Get<Animator>()!.Current.Time >= 1);

    /// <param name="rarities">Of the finds, in the order in which they were drawn.</param>
    /// <param name="fill">Gets each tile and the place of its find.</param>
    public void Show(IReadOnlyList<Rarity> rarities, Action<SceneObject, int> fill)
    {
        if (tiles.Count == 0)
            tiles.Add(tile);
        while (tiles.Count < rarities.Count)
            tiles.Add(tile.Copy(group1));
        int inFirstRow = rarities.Count <= MostInRow ? rarities.Count : (rarities.Count + 1) / 2;
        int bestIndex = rarities.Index().MaxBy(find => find.Item).Index;
        best = tiles[bestIndex];
        group2.IsActiveSelf = inFirstRow < rarities.Count;
        for (int i = 0; i < tiles.Count; i++)
        {
            tiles[i].IsActiveSelf = i < rarities.Count;
            if (i >= rarities.Count)
                continue;
            tiles[i].SetParent(i < inFirstRow ? group1 : group2, keepWorldPlace: false);
            fill(tiles[i], i);
            Hop(tiles[i].Get<Animator>()!, i == bestIndex ? BestHopState : HopState, i * HopInterval);
        }
        Director.I.Sound.PlaySe(SeDefine.GachaGettingRareItem, RaysDelay);
    }

    protected override void OnAfterFrame()
    {
        if (best.IsAlive())
            rays.Position = best.Position;
    }

    static void Hop(Animator animator, string state, float delay)
    {
        animator.Play(state, -delay / animator.GetLength(state));
        Director.I.Sound.PlaySe(SeDefine.CountUpper, delay, isLimit: false);
    }
}
