namespace Tessaron.Gallery;

using System.Numerics;
using Tessaron.Battle;
using Tessaron.Battle.Enemy;
using Tessaron.Battle.Gimmick;
using Tessaron.Battle.Player;
using Tessaron.Battle.Skill;
using Tessaron.Battle.Stage;
using Tessaron.Battle.TechnicalAttack;
using Tessaron.Battle.Weapon;
using Tessaron.Data;
using Tessaron.Define;
using Tessaron.Define.Battle;
using Tessaron.Engine;

/// <summary>
/// Lets a hero with all kinds of weapons make any great move against a crowd. "Knacks/Meteor" makes this one again and again,
/// "Knacks/Meteor Warp" both in turn.
/// </summary>
public sealed class KnackPage : Component
{
    const int World = 1, Floor = 11, CrowdCount = 8;
    const float HeroPlace = -3, RepeatSeconds = 4, FoeLife = 12;

    static readonly int[] weapons = [1021, 2031, 7021, 3021, 5031, 4021, 6031, 8021, 9031];
    static readonly int[] crowd = [101, 104, 103];

    public BattleUtility Hub;
    public BattleEnemyManager Foes;
    public BaseGimmickManager Gimmicks;
    public PlayerManager Heroes;
    public CameraMove Eye;
    public TechnicalAttackButtonManager Buttons;
    public RecyclingList Kinds;

    List<TechnicalAttackData> rows = [];
    string chosen = "";
    bool isReady;

    BattlePlayerObject Hero => (BattlePlayerObject)Heroes.MainPlayer;

    protected override void OnStarted()
    {
        Hub.Initialize();
        var isPlaying = new Reference<bool>(() => isReady);
        var deck = new PlayerWeaponDeckManager();
        Heroes.Initialize(Foes);
        Heroes.Initialize(isPlaying, deck);
        Hero.MoveVector = new(ReadKeys);
        Hero.Initialize(new(new UserCharacterData { OpenTechnicalAttacks = [true, true, true] }), new(), new(), new SpecialSkillManager());
        Hero.SpecialAttackManager!.ExceptionalInitialize(Eye, Heroes, Foes, Gimmicks);
        deck.Set([.. weapons.Select((id, number) => PlayerWeaponData.Create(id, number, 1, isDummy: false)).OfType<PlayerWeaponData>()]);
        Foes.Initialize(isPlaying);
        Foes.TargetPosition.SetReference(() => Hero.Center);
        var floor = new FloorData(
            World, 1, 1, Floor, new Data.StageData { FloorType = StageFloorType.Boss, RateHp = FoeLife, RateAttack = 0.1f, RateDefense = 1 }, false, false);
        Foes.FloorData.SetReference(() => floor);
        Hub.BattleUnit.Initialize(Hero, Foes);
        rows = KnackRange.All(Hub.TechnicalAttackDataList);
        foreach (var row in rows)
            Hub.LoadIconTechnicalAttack(row.IconName, null, isAsyn: true);
        Buttons.Initialize(Hero);
        Hub.Sound.AddLoadingSe(BattleSounds.Needed);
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
        while (Foes.EnemyList.Count < CrowdCount)
            Foes.GenerateEnemy(crowd[Foes.EnemyList.Count % crowd.Length], 1, isIncrease: false, foe => Place(foe, Foes.EnemyList.Count));
    }

    static Vector2 ReadKeys() => new(
        (Input.IsHeld(GameKey.Right) ? 1 : 0) - (Input.IsHeld(GameKey.Left) ? 1 : 0), (Input.IsHeld(GameKey.Up) ? 1 : 0) - (Input.IsHeld(GameKey.Down) ? 1 : 0));

    void Begin(CreateStage.StageData? stage)
    {
        Hero.SetStartPoint(Ground(HeroPlace));
        Hero.EndLoadStage();
        Eye.Initialize(Hero, CameraFocusTarget.Player);
        foreach (var weapon in Hero.PlayerWeaponDeckManager.PlayerWeaponDeckList)
            Hero.PlayerWeaponManager.GettingWeapon(weapon);
        var background = ((BattleStageManager)Hub.Stage).backgroundScroll;
        background.Show(BaseStageManager.StandardBackGround, background.SetSize);
        Kinds.Fill(rows.Count, Show);
        isReady = true;
        string[] names = GalleryMenu.FirstPage.Split(' ');
        var wanted = rows.FindAll(row => names.Contains(row.TechnicalAttackType.ToString()));
        if (wanted.Count > 0)
            StartRoutine(Repeat(wanted));
    }

    void Show(CanvasRect cell, int index)
    {
        string name = rows[index].TechnicalAttackType.ToString();
        cell.Object.Find("On")!.IsActiveSelf = name == chosen;
        cell.Object.GetBelow<Label>()!.Text = name;
        cell.Get<Button>()!.Clicked = () => Make(rows[index]);
    }

    void Make(TechnicalAttackData row)
    {
        chosen = row.TechnicalAttackType.ToString();
        Kinds.Refresh();
        Gather();
        Hero.TechnicalAttackManager.AddPoint(TechnicalAttackManager.MaxPoint);
        Hero.TechnicalAttackManager.StartTechnicalAttack(new(row));
    }

    /// <summary>Everybody stands as at the beginning.</summary>
    void Gather()
    {
        Hero.Recovery(Hero.MaxHitPoint);
        Hero.SetStartPoint(Ground(HeroPlace));
        for (int i = 0; i < Foes.EnemyList.Count; i++)
            Place(Foes.EnemyList[i], i);
    }

    IEnumerator<Wait> Repeat(List<TechnicalAttackData> wanted)
    {
        for (int i = 0; ; i = (i + 1) % wanted.Count)
        {
            yield return Wait.Seconds(1);
            Make(wanted[i]);
            yield return Wait.Seconds(RepeatSeconds - 1);
        }
    }

    void Place(EnemyObject foe, int number) => foe.Position = Ground(Hero.Position.X + 1.5f + number * 0.6f);

    Vector2 Ground(float x)
    {
        float foot = Hub.Stage.NormalCollider2D.Bounds.Min.Y;
        return Physics.Raycast(new(x, foot + 4), -Vector2.UnitY, 4, Layer.GroundLayerMask, out var ground) ? ground.Point : new(x, foot);
    }
}
