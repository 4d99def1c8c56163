namespace Tessaron.Engine;

/// <summary>
/// Merges the solid shapes of several maps into one collider, which contacts and hits name. Its object stands where it likes.
/// </summary>
public class TileCollider : Collider
{
    readonly List<GroundTile> tiles = [];
    TileMap[] maps = [];
    bool isStale;

    public TileCollider() : base(new GroundCollider { IsEnabled = false }) { }

    /// <summary>All have cells of the same size. Without any it takes the map on its own object.</summary>
    public TileMap[] Maps
    {
        get => maps;
        set
        {
            foreach (var map in maps)
                map.Changed -= MapChanged;
            maps = value;
            foreach (var map in maps)
                map.Changed += MapChanged;
            MapChanged();
        }
    }

    /// <summary>Carries what comes from above and lets everything else pass.</summary>
    public bool IsOneWay { get => Ground.IsOneWay; set => Ground.IsOneWay = value; }

    /// <summary>Until then its bounds are the empty box at the origin.</summary>
    public bool HasShape => Ground.HasShape;

    internal GroundCollider Ground => (GroundCollider)Inner;

    /// <summary>Merges what was painted since the last time. Otherwise the next step or query does.</summary>
    public void TakeUpChanges()
    {
        if (!isStale)
            return;
        isStale = false;
        tiles.Clear();
        foreach (var map in maps)
            map.CollectShapes(tiles);
        Ground.SetTiles(maps.Length > 0 ? maps[0].CellSize : 1, tiles);
    }

    protected internal override void OnEnabled()
    {
        base.OnEnabled();
        ScenePhysics.World.Add(Ground);
    }

    protected internal override void OnDisabled()
    {
        base.OnDisabled();
        ScenePhysics.World.Remove(Ground);
    }

    protected internal override void OnDestroyed()
    {
        base.OnDestroyed();
        Maps = [];
    }

    private protected override void Refresh()
    {
        base.Refresh();
        if (maps.Length == 0 && Get<TileMap>() is { } own)
            Maps = [own];
        TakeUpChanges();
    }

    void MapChanged()
    {
        if (isStale)
            return;
        isStale = true;
        AskForRefresh();
    }
}
