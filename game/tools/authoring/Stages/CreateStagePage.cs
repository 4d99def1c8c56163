/*
 * Ties the buttons, pointer, keys and inspector to the stage being drawn. Once the hub's resources
 * are there, the stage chooses its pictures and loads its file; when it reports that it is painted
 * and free, FollowState loads all chips, fills the brush and fits the eye. From then on IsFree
 * lets edits through: buttons go through Work or Put, and the pointer through Take and Move. These
 * share the chosen thing and the grip, and Choose keeps the inspector in step with the choice.
 */
namespace Tessaron.CreateStage;

using System.Globalization;
using System.Numerics;
using Tessaron.Battle;
using Tessaron.Battle.Enemy;
using Tessaron.Define;
using Tessaron.Define.Battle;
using Tessaron.Engine;
using Tessaron.Gallery;

/// <summary>
/// Draws a floor by hand: "CreateStage/0001_0011" opens this one. With a layer chosen one paints its cells, otherwise one drags things;
/// a tap with Shift links the chosen way point to another. The arrows move the eye, Space shows all.
/// </summary>
public sealed class CreateStagePage : Component
{
    const float EyeSpeed = 8, EyeSize = 3.2f, ReachOfHand = 0.7f;

    public BattleUtility Hub;
    public CreateStage Stage;
    public Inspector Inspector;
    public CreateStageBrush Brush;
    public Button Load, Save, Pattern, AddEnemy, AddGimmick, AddPoint, Delete;

    /// <summary>Takes all taps that no control takes.</summary>
    public PointerListener Hand;

    /// <summary>
    /// May have been destroyed since it was chosen, so it is asked whether it is alive before it is
    /// used.
    /// </summary>
    SceneObject? chosen;
    /// <summary>
    /// Holds the last painted place while painting, the way from the pointer to the thing while
    /// dragging one, and the world place first touched while dragging the ground.
    /// </summary>
    Vector2 grip;
    bool hasChips, showsAll;
    GimmickType kind;

    Camera Eye => Hub.MainCamera;

    /// <summary>
    /// All three are needed: the stage may be idle and painted while the full set of chips is still
    /// loading.
    /// </summary>
    bool IsFree => hasChips && Stage.IsEnableTouch && Stage.IsRefreshCompleted;

    /// <summary>
    /// When Take gives false, both this page and the hub stay off.
    /// </summary>
    protected override void OnCreated() => Enabled = Hub.Object.IsActiveSelf = FreshTables.Take();

    protected override void OnStarted()
    {
        Hub.Initialize();
        Drawing.Background = Color.Parse("BDEDE6");
        Eye.Object.Place.MovesInSteps = true;
        Load.Clicked = () => Work(Stage.UpdateTileMap);
        Save.Clicked = () => Work(Stage.OutputFile);
        Pattern.Clicked = () => Work(Stage.ChangeMaptipPattern);
        AddEnemy.Clicked = () => Put(() => Stage.Enemies.InstantiateEnemy(Stage.Enemies.EnemyId));
        AddGimmick.Clicked = () => Put(MakeGimmick);
        AddPoint.Clicked = () => Put(() => Stage.AutoPositions.InstantiateAutoPosition(Stage.AutoPositions.TakeName(), ""));
        Delete.Clicked = () =>
        {
            // Read before Work, which clears the choice.
            var thing = chosen.Alive();
            Work(() => thing?.Destroy());
        };
        Hand.Add(PointerEventKind.Down, Take);
        Hand.Add(PointerEventKind.Drag, Move);
        // The handlers and the floor's numbers are set before the hub starts loading, so that no
        // change of state is missed and the right file is opened.
        Stage.StateChanged += FollowState;
        ReadName(GalleryMenu.FirstPage);
        TakeUsualNumbers();
        Choose(null);
        Inspector.Changed = TakeUsualNumbers;
        // Called directly and not through Work, which would refuse as long as the chips aren't
        // loaded.
        Hub.AwakeResourceCallback += () => Stage.TakePictureNumber(Stage.UpdateTileMap);
        Hub.AwakeResourceLoadStart();
    }

    protected override void OnStep()
    {
        if (Input.IsTyping)
            return;
        var way = new Vector2(
            (Input.IsHeld(Key.Right) ? 1 : 0) - (Input.IsHeld(Key.Left) ? 1 : 0), (Input.IsHeld(Key.Up) ? 1 : 0) - (Input.IsHeld(Key.Down) ? 1 : 0));
        // The speed grows with the view, so that the picture passes equally fast at any zoom: 8
        // units a second at size 3.2, and 16 at 6.4.
        Eye.Position += way * EyeSpeed * Eye.Size / EyeSize * Time.Delta;
    }

    protected override void OnFrame()
    {
        if (Input.IsTyping || !Input.IsPressed(Key.Space))
            return;
        showsAll = !showsAll;
        Fit();
    }

    /// <summary>As in "0001_0011", "Event0003_0021" or "PvpStageMapData_0001_0022".</summary>
    void ReadName(string name)
    {
        // Takes the digits of each part between underscores and drops parts without any:
        // "PvpStageMapData_0001_0022" gives 1 and 22. With fewer than two numbers the stage keeps
        // its own.
        int[] numbers =
        [
            .. name.Split('_').Select(part => string.Concat(part.Where(char.IsAsciiDigit))).Where(digits => digits != "")
                .Select(digits => int.Parse(digits, CultureInfo.InvariantCulture)),
        ];
        if (numbers is [.., var world, var floor])
            (Stage.IdNumber, Stage.StageNumber, Stage.StageType) = (world, floor, StageMapCompiler.FindKind(name));
    }

    void Work(Action work)
    {
        if (!IsFree)
            return;
        // The work may destroy the chosen thing, so the inspector lets go of it first.
        Choose(null);
        work();
    }

    /// <summary>Painting a floor forgets the chips that it doesn't use.</summary>
    void FollowState()
    {
        // Becomes false as soon as a repaint starts and stays so until LoadChips is done. Saving
        // doesn't touch IsRefreshCompleted, so the chips needn't be loaded again after it.
        hasChips &= Stage.IsRefreshCompleted;
        Inspector.IsLocked = !IsFree;
        if (hasChips || !Stage.IsEnableTouch || !Stage.IsRefreshCompleted)
            return;
        Stage.LoadChips(() =>
        {
            hasChips = true;
            // Loading the chips raises no StateChanged here, so the lock is worked out again by
            // hand.
            Inspector.IsLocked = !IsFree;
            Brush.Show(Stage);
            Fit();
        });
    }

    void TakeUsualNumbers()
    {
        // The inspector calls this after any change, but the usual numbers are put in only when
        // the kind is another one. Otherwise each number typed would be overwritten at once.
        if (kind != Stage.Gimmicks.GimmickType)
            Stage.Gimmicks.ChangeDefaultCommon();
        kind = Stage.Gimmicks.GimmickType;
    }

    void Fit()
    {
        var ground = Hub.Stage.NormalCollider2D;
        ground.TakeUpChanges();
        var box = ground.Bounds;
        float aspect = Eye.View.Width / Eye.View.Height;
        // Size is half the height of the view. With an aspect of 2, ground 40 wide and 10 high
        // needs 40 / 2 / 2 = 10; small ground never brings it below EyeSize.
        Eye.Size = showsAll ? MathF.Max(EyeSize, MathF.Max(box.Size.Y, box.Size.X / aspect) / 2) : EyeSize;
        // Close up, the eye goes to the chosen thing, else to the start position, else to the
        // middle of the ground.
        Eye.Position = showsAll ? box.Center : chosen.Alive()?.Position ?? StartPlace() ?? box.Center;
        Eye.Object.Place.Jump();
    }

    Vector2? StartPlace() =>
        Stage.Gimmicks.Root.Living.FirstOrDefault(thing => thing.Get<SetGimmickComponent>()?.Data.GimmickType == GimmickType.StartPosition)?.Position;

    void Choose(SceneObject? thing)
    {
        chosen = thing;
        // The lists are long, and nobody changes them.
        var settings = InspectedValue.Of(Stage).ToLookup(value => !value.Type.IsGenericType);
        if (thing == null)
            Inspector.Show(
            [
                .. settings[true], new("Enemy", typeof(CreateEnemy), () => Stage.Enemies, _ => { }),
                new("Gimmick", typeof(CreateGimmick), () => Stage.Gimmicks, _ => { }), new("Way point", typeof(CreateAutoPosition), () => Stage.AutoPositions, _ => { }),
                .. settings[false],
            ]);
        else if (thing.Get<BattleEnemyObject>() is { } enemy)
            Inspector.Show(
                new("EnemyId", typeof(int), () => enemy.EnemyId, id => Replace(enemy, (int)id!)),
                new("StartWaitTime", typeof(float), () => enemy.StartWaitTime, time => enemy.StartWaitTime = (float)time!),
                new("Position", typeof(Vector2), () => enemy.Position, place => enemy.Position = (Vector2)place!));
        else
            Inspector.Show((object?)thing.Get<SetGimmickComponent>() ?? thing.Get<SetAutoPositionComponent>()!);
    }

    /// <exception cref="FormatException">There is no such enemy.</exception>
    void Replace(BattleEnemyObject enemy, int id)
    {
        // Both checks come before the old enemy is touched, so an unknown id leaves it in place.
        // The new one takes over its position and waiting time.
        if (Hub.GetEnemyData(id) == null || Stage.Enemies.InstantiateEnemy(id) is not { } other)
            throw new FormatException($"There is no enemy {id}.");
        (other.Position, other.Get<BattleEnemyObject>()!.StartWaitTime) = (enemy.Position, enemy.StartWaitTime);
        enemy.Object.Destroy();
        Choose(other);
    }

    void Put(Func<SceneObject?> make)
    {
        // IsFree is asked before make runs, so nothing is created while the stage is busy.
        if (!IsFree || make() is not { } thing)
            return;
        thing.Position = Eye.Position;
        // With a layer still chosen, the next drag would paint instead of moving the new thing.
        Brush.Layer = null;
        Choose(thing);
    }

    /// <summary>In duels the first number says whose it is.</summary>
    SceneObject? MakeGimmick()
    {
        var gimmicks = Stage.Gimmicks;
        bool hasSide = Stage.StageType == StageKind.PvpStage
            && gimmicks.GimmickType is GimmickType.StartPosition or GimmickType.EnemyAppearanceGate or GimmickType.GateMoveArea;
        return gimmicks.InstantiateGimmick(
            gimmicks.GimmickType, hasSide ? (float)gimmicks.CommonMemberType : gimmicks.CommonOne, gimmicks.CommonTwo, gimmicks.CommonThree, gimmicks.CommonFour, gimmicks.CommonFive);
    }

    void Take(PointerEvent pointer)
    {
        if (!IsFree)
            return;
        var place = Eye.ToWorld(pointer.Position);
        if (Brush.Layer != null)
        {
            // A tap is a line of no length, which paints one cell; Move goes on from there.
            Brush.Paint(Stage, place, place);
            grip = place;
            return;
        }
        var near = FindThing(place);
        if (Input.IsHeld(Key.Shift) && chosen.Alive()?.Get<SetAutoPositionComponent>() is { } point && near?.Get<SetAutoPositionComponent>() != null)
        {
            point.Link(near);
            return;
        }
        Choose(near);
        // Holding on to the offset keeps a thing from jumping to the pointer when the drag begins.
        grip = near == null ? place : near.Position - place;
    }

    void Move(PointerEvent pointer)
    {
        if (!IsFree)
            return;
        var place = Eye.ToWorld(pointer.Position);
        if (Brush.Layer != null)
        {
            Brush.Paint(Stage, grip, place);
            grip = place;
        }
        else if (chosen.IsAlive())
            chosen.Position = place + grip;
        else
            Eye.Position += grip - place;
    }

    /// <summary>Of several at one place the chosen one is meant.</summary>
    SceneObject? FindThing(Vector2 place)
    {
        // Reach is measured by the true distance, but the chosen thing is ranked by half of it: at
        // 0.6 it counts as 0.3 and wins over another at 0.4. A tie goes to it as well.
        return Stage.Enemies.Root.Living.Concat(Stage.Gimmicks.Root.Living).Concat(Stage.AutoPositions.Root.Living)
            .Where(thing => WayTo(thing) < ReachOfHand).OrderBy(thing => thing == chosen ? WayTo(thing) / 2 : WayTo(thing))
            .ThenByDescending(thing => thing == chosen).FirstOrDefault();

        float WayTo(SceneObject thing) => Vector2.Distance(thing.Position, place);
    }
}
