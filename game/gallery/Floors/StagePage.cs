/*
 * Draws the stage maps from the content folder one after another, with their gimmicks and foes but
 * without a battle. OnStarted sorts the file names, picks the first floor and has Show run when
 * the resources are loaded; Enter runs Show again for the next one. Show builds the map, and in
 * its callback replaces the things of the former floor. Fit comes at the end, when the background
 * is there, and sets the eye by showsAll.
 */
namespace Tessaron.Gallery;

using System.Globalization;
using System.Numerics;
using Tessaron.Battle;
using Tessaron.Battle.Gimmick;
using Tessaron.Battle.Stage;
using Tessaron.CreateStage;
using Tessaron.Data;
using Tessaron.Define;
using Tessaron.Define.Battle;
using Tessaron.Engine;

/// <summary>
/// Lets one fly over the floors that designers draw: the arrows move the eye, Enter leads to the next floor, Space shows all of it.
/// </summary>
public sealed class StagePage : Component
{
    /// <summary>
    /// Units a second, and half the height of the view: a size of 3.2 shows 6.4 units from top to
    /// bottom.
    /// </summary>
    const float EyeSpeed = 6, EyeSize = 3.2f;

    static readonly Dictionary<GimmickType, string> figures = new()
    {
        [GimmickType.StartPosition] = "hero-russet", [GimmickType.StageGate] = "field-gate", [GimmickType.WeaponOrb] = "field-bud",
        [GimmickType.EnemyAppearanceGate] = "field-duel-gate-1", [GimmickType.PvpWeaponOrb] = "field-duel-bud-1", [GimmickType.BossAppearance] = "boss-referee",
        [GimmickType.TreasureChest] = "field-chest", [GimmickType.Stone] = "field-stone",
    };

    /// <summary>
    /// Asked only for types that have no entry in figures. A type in neither table leaves nothing
    /// on the floor.
    /// </summary>
    static readonly Dictionary<GimmickType, string> templates = new()
    {
        [GimmickType.Needle] = "Thorns", [GimmickType.RollingRod] = "Rod", [GimmickType.RollingIronBall] = "Ball", [GimmickType.JumpPad] = "JumpPad",
    };

    /// <summary>The figures of foes, by the names that their rows give them.</summary>
    static readonly Dictionary<string, string> pictures = new TextTable("figures/assets.csv", File.ReadAllText(Content.PathOf("figures/assets.csv")))
        .Rows.ToDictionary(row => row.Cells[0], row => Path.GetFileNameWithoutExtension(row.Cells[1]));

    /// <summary>
    /// Static fields are set in the order of the text, so this one must stay below pictures, which
    /// it reads. A model name without a row there throws while the class is being initialized.
    /// </summary>
    static readonly Dictionary<int, string> foes = ContentTables.Read<EnemyData>("EnemyStatus.json").ToDictionary(row => row.Id, row => pictures[row.ModelName]);

    public BattleUtility Hub;
    public Label Name;

    readonly List<SceneObject> things = [];
    string[] files = [];
    int shown;
    bool showsAll;

    BattleStageManager Stage => (BattleStageManager)Hub.Stage;
    Camera Eye => Hub.MainCamera;

    protected override void OnStarted()
    {
        Hub.Initialize();
        Drawing.Background = Color.Parse("BDEDE6");
        Eye.Object.Place.MovesInSteps = true;
        // Ordinal order keeps the sequence of floors the same in every culture, and both Enter and
        // the search for the first floor depend on it.
        files = [.. Directory.EnumerateFiles(Content.PathOf("stages"), "*StageMapData_*").Select(file => Path.GetFileNameWithoutExtension(file)).Order(StringComparer.Ordinal)];
        // "Stages/0001_0012+" begins with this floor and shows all of it.
        string wanted = GalleryMenu.FirstPage;
        // The plus only sets this flag and is trimmed before the rest is compared with the ends of
        // the file names. If no file matches, the index -1 is raised to 0, the first floor.
        showsAll = wanted.EndsWith('+');
        // A world goes before the quest with the same numbers.
        shown = Math.Max(0, Array.FindLastIndex(files, file => file.EndsWith(wanted.TrimEnd('+'), StringComparison.Ordinal)));
        // Subscribed before loading starts, so that its end can't be missed.
        Hub.AwakeResourceCallback += Show;
        Hub.AwakeResourceLoadStart();
    }

    protected override void OnStep()
    {
        var way = new Vector2(
            (Input.IsHeld(GameKey.Right) ? 1 : 0) - (Input.IsHeld(GameKey.Left) ? 1 : 0), (Input.IsHeld(Key.Up) ? 1 : 0) - (Input.IsHeld(GameKey.Down) ? 1 : 0));
        Eye.Position = CameraMove.GetCameraAdjustInScreen(Eye.Position + way * EyeSpeed * Time.Delta);
    }

    protected override void OnFrame()
    {
        if (Input.IsPressed(Key.Space))
        {
            showsAll = !showsAll;
            Fit();
        }
        if (!Input.IsPressed(Key.Enter))
            return;
        // Starts over after the last floor: with three files, index 2 leads to 3 % 3 = 0.
        shown = (shown + 1) % files.Length;
        Show();
    }

    /// <summary>
    /// The file name says what to build: the part before the first underscore gives the kind, the
    /// next two are numbers, so "_0001_0012" means number 1 and map 12.
    /// </summary>
    void Show()
    {
        Name.Text = files[shown];
        string[] numbers = files[shown].Split('_');
        var kind = StageMapCompiler.FindKind(numbers[0]);
        var floor = FindFloor(kind, Number(numbers[1]), Number(numbers[2]));
        Stage.CreateStageMap(Number(numbers[1]), Number(numbers[2]), floor.PictureNumber, kind, stage =>
        {
            // Without a stage the things of the former floor stay, since they are destroyed only
            // below.
            if (stage == null)
                return;
            foreach (var thing in things)
                thing.Destroy();
            things.Clear();
            foreach (var gimmick in stage.GimmickDataList)
                if (figures.TryGetValue(gimmick.GimmickType, out string? figure))
                    Add(Path.GetFileName(WorldLook.FindKey($"figures/{figure}")) ?? figure, new(gimmick.PosX, gimmick.PosY));
                else
                    AddFromTemplate(gimmick);
            foreach (var enemy in stage.EnemyDataList)
                Add(foes[enemy.Id], new(enemy.PosX, enemy.PosY));
            // Fit also sizes the background, so for a new picture it is handed to Show as the
            // callback. A picture that is there already needs no loading, and Fit runs at once.
            if (Stage.backgroundScroll.TextureName == floor.BackGroundName)
                Fit();
            else
                Stage.backgroundScroll.Show(floor.BackGroundName, Fit);
        });
    }

    /// <summary>The first floor that draws from this map.</summary>
    static Data.StageData FindFloor(StageKind kind, int number, int map)
    {
        // Rows for PvP are of another type and are turned into stage data with just the two values
        // that Show needs. Other kinds have a table for each number: 1 of a normal stage reads
        // "StageNormal0001.json".
        var floor = kind == StageKind.PvpStage
            ? ContentTables.Read<PvpStageNameData>("PvpStageName.json").FindAll(row => row.WorldId == number && row.StageIdList.Contains(map))
                .ConvertAll(row => new Data.StageData { PictureNumber = row.PictureNumber, BackGroundName = row.BackGroundName }).FirstOrDefault()
            : ContentTables.Read<Data.StageData>($"Stage{(kind == StageKind.EventStage ? "Event" : "Normal")}{number:0000}.json").Find(row => row.FloorList.Contains(map));
        // A map that no row mentions can still be looked at, with the first picture and the
        // standard background.
        return floor ?? new() { PictureNumber = 1, BackGroundName = BaseStageManager.StandardBackGround };
    }

    void Fit()
    {
        var ground = Stage.NormalCollider2D.Bounds;
        float aspect = Eye.View.Width / Eye.View.Height;
        // The size is half a height, so the width is divided by the aspect to compare the two.
        // Ground of 40 by 10 at an aspect of 2 gives max(10, 20) / 2 = 10, a view 40 wide and 20
        // high that holds all of it.
        Eye.Size = showsAll ? MathF.Max(ground.Size.Y, ground.Size.X / aspect) / 2 : EyeSize;
        // The start is found by the name of its figure among the things, so Show must have filled
        // them before. Without one the eye goes to the middle of the ground.
        Eye.Position = CameraMove.GetCameraAdjustInScreen(showsAll || things.Find(thing => thing.Name == figures[GimmickType.StartPosition]) is not { } start ? ground.Center : start.Position);
        Eye.Object.Place.Jump();
        // Must come before StretchBackground, which sets the sizes of the layers anew.
        Stage.backgroundScroll.SetSize();
        if (showsAll)
            StretchBackground();
    }

    /// <summary>Battles never show more of it than fits on a screen.</summary>
    void StretchBackground()
    {
        // The scale across repeats the picture instead of distorting it: a view of 40 by 20 and a
        // square picture give 40 / 20 * 1 = 2, two copies of 20 by 20. Layers without a sprite are
        // left alone.
        var size = Eye.View.Size;
        foreach (var layer in (BackgroundScroll[])[Stage.backgroundScroll, .. Stage.backgroundScroll.nearerLayers])
            if (layer.background.Sprite is { } picture)
                (layer.background.Size, layer.background.TextureScale) = (size, new(size.X / size.Y * picture.Bounds.Height / picture.Bounds.Width, 1));
    }

    /// <summary>
    /// The figure is also the name of the object, and Fit looks for the start by it.
    /// </summary>
    void Add(string figure, Vector2 position)
    {
        var thing = new SceneObject(figure, Object) { Position = position };
        thing.Add<Figure>().Data = FigureKit.Find(figure);
        thing.Add<FigureRenderer>();
        things.Add(thing);
    }

    void AddFromTemplate(SetGimmickData gimmick)
    {
        if (!templates.TryGetValue(gimmick.GimmickType, out string? name))
            return;
        var thing = Template.Find($"battle/field/{name}").Create(Object);
        (thing.Position, thing.Rotation, thing.IsActiveSelf) = (new(gimmick.PosX, gimmick.PosY), gimmick.RotateZ, true);
        thing.Get<RollingRod>()?.Lengthen(gimmick);
        things.Add(thing);
    }

    static int Number(string text) => int.Parse(text, CultureInfo.InvariantCulture);
}
