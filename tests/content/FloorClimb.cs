/*
 * Searches a floor for places to stand on by letting many climbers move at once through the
 * simulated battle. A newly found place queues one try per way of moving; TryAll hands the tries
 * to idle climbers, steps the battle and lets Follow note what they touch and reach, until no try
 * is left. Places remember where they were reached from, so FindTraps can walk those links
 * backwards from the gate and from the start. The stage must already be built in the battle, and
 * an instance serves for one Run or RunAndWarp, because End destroys the climbers.
 */
namespace Tessaron.Tests;

using System.Numerics;
using Tessaron.Battle;
using Tessaron.Battle.Stage;
using Tessaron.CreateStage;
using Tessaron.Define.Battle;
using Tessaron.Engine;
using CharacterData = Tessaron.Data.CharacterData;

/// <summary>Climbs all over a floor: from each place where one can stand it runs, jumps and drops to others.</summary>
sealed class FloorClimb
{
    /// <summary>
    /// A try is cut off once its climber has counted more than 500 steps; otherwise one that never
    /// finishes would keep TryAll looping.
    /// </summary>
    const int Climbers = 200, LongestTry = 500;
    const float Cell = 0.64f, PlaceWidth = 2 * Cell;

    /// <summary>How near to a thing a hero touches it.</summary>
    static readonly Vector2 reach = new(0.5f, 0.7f);

    /// <summary>
    /// The gate belongs here although it is no treasure: touching it is what fills the gate field,
    /// and without that no traps are looked for.
    /// </summary>
    static readonly GimmickType[] goals = [GimmickType.StageGate, GimmickType.WeaponOrb, GimmickType.MaxWeaponOrb, GimmickType.TreasureChest, GimmickType.PvpWeaponOrb, GimmickType.BossAppearance];

    readonly StartedBattle battle;
    readonly CharacterData hero;
    readonly Queue<(Place From, Climber.Way Way)> tries = [];
    /// <summary>
    /// The key is the box that Visit works out. The first position found in a box stands for it,
    /// and later tries from there begin at exactly that point.
    /// </summary>
    readonly Dictionary<(int, int), Place> places = [];
    /// <summary>
    /// The value is the place where the climber's present try began, which becomes the origin of
    /// whatever it reaches.
    /// </summary>
    readonly Dictionary<Climber, Place> climbers = [];
    readonly List<SetGimmickData> pads;

    /// <summary>Only foes break them.</summary>
    readonly List<SceneObject> blocks = [];

    readonly Vector2 start;
    /// <summary>
    /// Null until a climber has touched the gate.
    /// </summary>
    Vector2? gate;
    /// <summary>
    /// Once set it stays set, and Visit then queues the later ways for new places too.
    /// </summary>
    bool isThorough;

    public FloorClimb(StartedBattle battle, StageData stage, CharacterData hero)
    {
        (this.battle, this.hero) = (battle, hero);
        var things = stage.GimmickDataList;
        // First throws if the floor has no start position.
        start = things.Where(thing => thing.GimmickType == GimmickType.StartPosition).Select(PositionOf).First();
        pads = things.FindAll(thing => thing.GimmickType == GimmickType.JumpPad);
        foreach (var stone in things.Where(thing => thing.GimmickType == GimmickType.Stone))
        {
            // The stones stand in the scene before any climber sets out, so the first tries have
            // to get round them.
            var block = Template.Find("battle/field/Stone").Create();
            (block.Position, block.Rotation, block.IsActiveSelf) = (PositionOf(stone), stone.RotateZ, true);
            blocks.Add(block);
        }
        Missing = [.. things.Where(thing => goals.Contains(thing.GimmickType)).Select(thing => (thing.GimmickType, PositionOf(thing)))];
    }

    /// <summary>What it couldn't touch.</summary>
    public List<(GimmickType Type, Vector2 Position)> Missing { get; }

    /// <summary>Where it could get to, but not on to the gate, or not back to foes that it has left behind.</summary>
    public List<Vector2> Traps { get; } = [];

    /// <summary>All places where it stood.</summary>
    public IEnumerable<Vector2> Places => places.Values.Select(place => place.Position);

    public void Run()
    {
        // The order matters: stones go only after a search with them in place, and perfect jumps
        // come last because nothing switches IsPerfect off again.
        Begin();
        BreakBlocks();
        JumpPerfectly();
        End();
    }

    /// <summary>Goes on from wherever else a warp can end, just to find traps: from there the way may ask for perfect jumps.</summary>
    public void RunAndWarp()
    {
        Begin();
        var space = new OpenSpace(start + Vector2.UnitY * Cell / 2);
        var ground = battle.Hub.Stage.NormalCollider2D.Bounds;
        // Takes the middle of each cell and looks one cell down for ground or a platform; the
        // point hit is where the feet would stand. No origin is passed to Visit, as nobody walked
        // there.
        for (float x = ground.Min.X + Cell / 2; x < ground.Max.X; x += Cell)
            for (float y = ground.Min.Y + Cell / 2; y < ground.Max.Y; y += Cell)
                if (space.Contains(new(x, y)) && Physics.Raycast(new(x, y), -Vector2.UnitY, Cell, Layer.GroundPlatformLayerMask, out var below) && HasRoom(below.Point))
                    Visit(below.Point, null);
        TryThoroughly();
        // Places that only a perfect jump leads out of are cleared here, since TryAll works the
        // traps out anew.
        if (Traps.Count > 0)
            TryPerfectly();
        foreach (var block in blocks)
            block.Destroy();
        End();
    }

    void Begin()
    {
        for (int i = 0; i < Climbers; i++)
        {
            var climber = Climber.Make(hero);
            climber.Pads = pads;
            climbers[climber] = new(start);
        }
        Visit(start, null);
        TryThoroughly();
    }

    void End()
    {
        foreach (var climber in climbers.Keys)
            climber.Object.Destroy();
    }

    void TryThoroughly()
    {
        TryAll();
        if (Missing.Count == 0 && Traps.Count == 0)
            return;
        // The later ways are spent only when the plain ones left something missing or trapped. The
        // flag is set before the second TryAll, so that places found during it get them as well.
        foreach (var place in places.Values)
            AddTries(place, Climber.LaterWays);
        isThorough = true;
        TryAll();
    }

    /// <summary>For a body whose feet stand there.</summary>
    bool HasRoom(Vector2 feet) => new[] { -0.17f, 0.17f }.All(x => new[] { 0.2f, 0.5f, 0.84f }.All(y =>
        !battle.Hub.Stage.IsTouchingGroundNonePlatform(feet + new Vector2(x, y))));

    /// <summary>They may close short cuts and hide things, but not the way to the gate: once the foes are gone, nobody breaks them.</summary>
    void BreakBlocks()
    {
        // The stones go in any case, even if the lines below find no reason to search again.
        foreach (var block in blocks)
            block.Destroy();
        if (blocks.Count == 0 || gate == null || Missing.Count == 0)
            return;
        // TryAll rebuilds Traps from nothing, so the earlier ones are kept aside and merged in
        // afterwards.
        var traps = Traps.ToArray();
        battle.Run();
        foreach (var place in places.Values.ToArray())
            AddTries(place, [.. Climber.Ways, .. Climber.LaterWays]);
        TryAll();
        // Nobody is left who could let him out.
        Traps.AddRange(traps.Except(Traps));
    }

    /// <summary>Secrets may ask for that, but not the way to the gate, or back to foes.</summary>
    void JumpPerfectly()
    {
        if (gate == null || Missing.Count == 0)
            return;
        // Restored at the end: a perfect jump neither excuses an old trap nor adds a new one.
        var traps = Traps.ToArray();
        TryPerfectly();
        Traps.Clear();
        Traps.AddRange(traps);
    }

    void TryPerfectly()
    {
        foreach (var climber in climbers.Keys)
            climber.IsPerfect = true;
        foreach (var place in places.Values.ToArray())
            AddTries(place, [.. Climber.Ways, .. Climber.LaterWays]);
        TryAll();
    }

    void TryAll()
    {
        do
        {
            // With 200 climbers, 1000 queued tries need at least five rounds of this. A climber
            // that is still busy keeps its try.
            foreach (var climber in climbers.Keys)
                if (!climber.IsBusy && tries.TryDequeue(out var next))
                {
                    climbers[climber] = next.From;
                    climber.Begin(next.From.Position, next.Way);
                }
            battle.Run();
            foreach (var (climber, from) in climbers)
                if (climber.Object.IsActive)
                    Follow(climber, from);
        }
        while (tries.Count > 0 || climbers.Keys.Any(climber => climber.IsBusy));
        // Only now are the links complete; earlier, a place could look like a trap merely because
        // its way out was still untried.
        FindTraps();
    }

    static Vector2 PositionOf(SetGimmickData thing) => new(thing.PosX, thing.PosY);

    void Follow(Climber climber, Place from)
    {
        // Loops over a copy, because touched goals leave the list. Both distances must be below
        // the reach: 0.4 across and 0.6 up counts, 0.5 across doesn't.
        foreach (var goal in Missing.ToArray())
            if (Vector2.Abs(climber.Position - goal.Position) is var way && way.X < reach.X && way.Y < reach.Y)
            {
                Missing.Remove(goal);
                if (goal.Type == GimmickType.StageGate)
                    gate = goal.Position;
            }
        if (!battle.Hub.Stage.IsContainsWorldCollider(climber.Position))
        {
            // The game takes whoever falls back to the start.
            Visit(start, from);
            climber.End();
        }
        else if (climber.IsGround && Visit(climber.Position, from) != from && climber.IsRun)
        {
            // Others run on from there.
            climber.End();
        }
        if (!climber.IsBusy || climber.Steps > LongestTry)
            climber.End();
    }

    Place Visit(Vector2 position, Place? from)
    {
        // Columns are 1.28 wide and rows 0.64 high. Heights are rounded, so feet at 1.27 and at
        // 1.29 both fall into row 2, where Floor would split them.
        var cell = ((int)MathF.Floor(position.X / PlaceWidth), (int)MathF.Round(position.Y / Cell));
        if (!places.TryGetValue(cell, out var place))
        {
            places[cell] = place = new(position);
            AddTries(place, Climber.Ways);
            if (pads.Exists(pad => Vector2.Distance(PositionOf(pad), position) < 3 * PlaceWidth))
                AddTries(place, Climber.PadWays);
            if (isThorough)
                AddTries(place, Climber.LaterWays);
        }
        // Known places gain the link too, since a second way in may be the one that proves its
        // origin harmless.
        if (from != null)
            place.WaysHere.Add(from);
        return place;
    }

    void AddTries(Place place, Climber.Way[] ways)
    {
        foreach (var way in ways)
            tries.Enqueue((place, way));
    }

    void FindTraps()
    {
        Traps.Clear();
        // With no gate touched, nothing is called a trap; the gate itself is then still in
        // Missing.
        if (gate is not { } end)
            return;
        FindTraps(end);
        FindTraps(start);
    }

    void FindTraps(Vector2 end)
    {
        // Begins with the places within 1.28 of the end and spreads to whatever leads there. Add
        // is false for a place already known, so circles of links come to an end.
        var open = new Stack<Place>(places.Values.Where(place => Vector2.Distance(place.Position, end) < 2 * Cell));
        var safe = open.ToHashSet();
        while (open.TryPop(out var place))
            foreach (var earlier in place.WaysHere)
                if (safe.Add(earlier))
                    open.Push(earlier);
        Traps.AddRange(places.Values.Where(place => !safe.Contains(place)).Select(place => place.Position));
    }

    sealed class Place(Vector2 position)
    {
        public Vector2 Position { get; } = position;
        /// <summary>
        /// Places from which a try arrived here, so the links point backwards. Place defines no
        /// equality, so the set tells its members apart by reference.
        /// </summary>
        public HashSet<Place> WaysHere { get; } = [];
    }
}
