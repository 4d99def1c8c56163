/*
 * Lists all foes and sets those one chooses before a hero on a fixed floor. OnStarted prepares the
 * managers and starts loading; the stage is built when that is done, and Begin then places the
 * hero, fills the list and sets isReady, which lets OnStep run. Foes come through Call, either
 * from a tapped cell or from the wanted ids whenever none is left.
 */
namespace Tessaron.Gallery;

using System.Numerics;
using Tessaron.Battle;
using Tessaron.Battle.Enemy;
using Tessaron.Battle.Player;
using Tessaron.Battle.Skill;
using Tessaron.Battle.Stage;
using Tessaron.Data;
using Tessaron.Define;
using Tessaron.Define.Battle;
using Tessaron.Engine;

/// <summary>
/// Calls any foe at a tap and lets one fight it: the arrow keys steer the hero. "Foes/101" begins with this one and calls it again
/// whenever it has fallen; "Foes/101 103" calls two. Enter takes a fifth of the life of all.
/// </summary>
public sealed class FoePage : Component
{
    const int World = 1, Floor = 11;
    /// <summary>
    /// HeroPlace is a place on the floor, but FoePlace is a distance from the hero: when he stands
    /// at -2 a foe comes at 0.5, and when he has walked to 4 it comes at 6.5.
    /// </summary>
    const float HeroPlace = -2, FoePlace = 2.5f, FlyingHeight = 1.5f;

    public BattleUtility Hub;
    public BattleEnemyManager Foes;
    public PlayerManager Heroes;
    public CameraMove Eye;
    public RecyclingList Kinds;

    EnemyData[] kinds = [];
    List<EnemyDetailData> names = [];
    int[] wanted = [];
    bool isReady;

    BattlePlayerObject Hero => (BattlePlayerObject)Heroes.MainPlayer;

    protected override void OnStarted()
    {
        Hub.Initialize();
        var isPlaying = new Reference<bool>(() => isReady);
        Heroes.Initialize(Foes);
        Heroes.Initialize(isPlaying, new());
        Hero.MoveVector = new(ReadKeys);
        Hero.Initialize(new(new UserCharacterData()), new(), new(), new SpecialSkillManager());
        Foes.Initialize(isPlaying);
        Foes.TargetPosition.SetReference(() => Hero.Center);
        // Here bosses die as they do on their own floors.
        var floor = new FloorData(World, 1, 1, Floor, new Data.StageData { FloorType = StageFloorType.Boss, RateHp = 1, RateAttack = 1, RateDefense = 1 }, false, false);
        Foes.FloorData.SetReference(() => floor);
        Hub.BattleUnit.Initialize(Hero, Foes);
        Hub.AwakeResourceCallback += () => Hub.Stage.CreateStageMap(World, Floor, World, StageKind.NormalStage, Begin);
        Hub.AwakeResourceLoadStart();
    }

    protected override void OnStep()
    {
        if (!isReady)
            return;
        Heroes.ObjectFixedUpdate();
        Foes.ObjectFixedUpdate();
        Hub.WeaponObject.ObjectFixedUpdate();
        Hub.BattleUnit.ObjectFixedUpdate();
        // This holds in the first step too, so the wanted foes need no call of their own at the
        // beginning. Of two, neither comes again before both are gone.
        if (!Foes.IsExist())
            foreach (int id in wanted)
                Call(id);
    }

    protected override void OnFrame()
    {
        if (!Input.IsPressed(Key.Enter))
            return;
        // Defense is added so that a fifth of the full life remains of the blow once it is taken
        // off: 100 life and 20 defense make a blow of 40, of which 20 count.
        foreach (var foe in Foes.EnemyList)
            foe.ReceiveAttack(Hero.GetAttackRelay(foe, AttackerType.Enemy, foe.Defense + foe.MaxHitPoint / 5f, Attribute.None, null, 0));
    }

    static Vector2 ReadKeys() => new(
        (Input.IsHeld(GameKey.Right) ? 1 : 0) - (Input.IsHeld(GameKey.Left) ? 1 : 0), (Input.IsHeld(GameKey.Up) ? 1 : 0) - (Input.IsHeld(GameKey.Down) ? 1 : 0));

    void Begin(CreateStage.StageData? stage)
    {
        Hero.SetStartPoint(Ground(HeroPlace));
        Hero.EndLoadStage();
        Eye.Initialize(Hero, CameraFocusTarget.Player);
        var background = ((BattleStageManager)Hub.Stage).backgroundScroll;
        background.Show(BaseStageManager.StandardBackGround, background.SetSize);
        (kinds, names) = ([.. Hub.EnemyDataList], ContentTables.Read<EnemyDetailData>("EnemyData.json"));
        // Show reads kinds and names by the index of the cell, so both must be filled before the
        // list is.
        Kinds.Fill(kinds.Length, Show);
        string first = GalleryMenu.FirstPage;
        // Words that are no positive number drop out, so a plain page name leaves this empty and
        // no foe comes by itself.
        wanted = [.. first.Split(' ').Select(word => int.TryParse(word, out int id) ? id : 0).Where(id => id > 0)];
        isReady = true;
    }

    void Show(CanvasRect cell, int index)
    {
        cell.Object.Find("On")!.IsActiveSelf = false;
        // A foe without a row among the names shows its id instead.
        cell.Object.GetBelow<Label>()!.Text = names.Find(row => row.Id == kinds[index].Id)?.EnemyName ?? $"{kinds[index].Id}";
        // Assigned and not added, so that a cell that is filled again for another index calls only
        // its new foe.
        cell.Get<Button>()!.Clicked = () => Call(kinds[index].Id);
    }

    void Call(int id) => Foes.GenerateEnemy(
        id, 1, isIncrease: false, foe => foe.Position = Ground(Hero.Position.X + FoePlace) + (foe.IsSky ? new Vector2(0, FlyingHeight) : Vector2.Zero));

    /// <summary>
    /// Looks down from 4 units above the lowest edge of the ground to that edge: with the edge at
    /// -2, from 2 to -2. Where the ray meets no ground, the edge itself is the height.
    /// </summary>
    Vector2 Ground(float x)
    {
        float foot = Hub.Stage.NormalCollider2D.Bounds.Min.Y;
        return Physics.Raycast(new(x, foot + 4), -Vector2.UnitY, 4, Layer.GroundLayerMask, out var ground) ? ground.Point : new(x, foot);
    }
}
