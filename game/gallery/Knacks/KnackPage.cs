namespace Tessaron.Gallery;

using Tessaron.Battle.Enemy;
using Tessaron.Battle.Gimmick;
using Tessaron.Battle.TechnicalAttack;
using Tessaron.Battle.Weapon;
using Tessaron.Data;
using Tessaron.Define;
using Tessaron.Engine;

/// <summary>
/// Lets a hero with all kinds of weapons make any great move against a crowd. "Knacks/Meteor" makes this one again and again,
/// at the right and at the left, "Knacks/Meteor Warp" both in turn. "Knacks/801" lets this hero run, throw, and make all moves of its own.
/// </summary>
public sealed class KnackPage : HeroPage
{
    const int CrowdCount = 8;
    const float HeroPlace = -3, RepeatSeconds = 4, FoeLife = 12, RunSeconds = 0.7f;

    static readonly int[] weapons = [1021, 2031, 7021, 3021, 5031, 4021, 6031, 8021, 9031];
    static readonly int[] crowd = [101, 104, 103];

    public BaseGimmickManager Gimmicks;
    public TechnicalAttackButtonManager Buttons;
    public RecyclingList Kinds;

    List<TechnicalAttackData> rows = [];
    string chosen = "";

    /// <summary>Where the hero runs by itself: to the right, to the left, or nowhere.</summary>
    float run;

    /// <summary>Where the crowd stands: 1 at the right of the hero, -1 at the left.</summary>
    int side = 1;

    protected override void OnStarted()
    {
        var deck = new PlayerWeaponDeckManager();
        _ = int.TryParse(GalleryMenu.FirstPage, out int wanted);
        Initialize(deck, new() { Id = wanted > 0 ? wanted : Define.CharacterStartId, OpenTechnicalAttacks = [true, true, true] });
        Hero.MoveVector = new(() => run != 0 ? new(run, 0) : ReadKeys());
        Hero.SpecialAttackManager!.ExceptionalInitialize(Eye, Heroes, Foes, Gimmicks);
        deck.Set([.. weapons.Select((id, number) => PlayerWeaponData.Create(id, number, 1, isDummy: false)).OfType<PlayerWeaponData>()]);
        LetFight(new() { FloorType = StageFloorType.Boss, RateHp = FoeLife, RateAttack = 0.1f, RateDefense = 1 });
        rows = KnackRange.All(Hub.TechnicalAttackDataList);
        foreach (var row in rows)
            Hub.LoadIconTechnicalAttack(row.IconName, null, isAsyn: true);
        Buttons.Initialize(Hero);
        LoadFloor();
    }

    protected override void OnStep()
    {
        if (!IsReady)
            return;
        StepFight();
        while (Foes.EnemyList.Count < CrowdCount)
            Foes.GenerateEnemy(crowd[Foes.EnemyList.Count % crowd.Length], 1, isIncrease: false, foe => Place(foe, Foes.EnemyList.Count));
    }

    protected override void Begin(CreateStage.StageData stage)
    {
        Enter(Ground(HeroPlace));
        foreach (var weapon in Hero.PlayerWeaponDeckManager.PlayerWeaponDeckList)
            Hero.PlayerWeaponManager.GettingWeapon(weapon);
        Kinds.Fill(rows.Count, Show);
        string[] names = GalleryMenu.FirstPage.Split(' ');
        var wanted = names is [var id] && int.TryParse(id, out _)
            ? Hero.CharacterData.TechnicalAttackDataList
            : rows.FindAll(row => names.Contains(row.TechnicalAttackType.ToString()));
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
        Hero.MakeAtOnce(row);
    }

    /// <summary>Everybody stands as at the beginning.</summary>
    void Gather()
    {
        Hero.Recovery(Hero.MaxHitPoint);
        Hero.SetStartPoint(Ground(HeroPlace));
        for (int i = 0; i < Foes.EnemyList.Count; i++)
            Place(Foes.EnemyList[i], i);
    }

    IEnumerator<Wait> Repeat(IReadOnlyList<TechnicalAttackData> wanted)
    {
        for (int i = 0; ; i++)
        {
            side = i / wanted.Count % 2 == 0 ? 1 : -1;
            foreach (int direction in new[] { -side, side })
            {
                run = direction;
                yield return Wait.Seconds(RunSeconds);
            }
            run = 0;
            yield return Wait.Seconds(1);
            Make(wanted[i % wanted.Count]);
            yield return Wait.Seconds(RepeatSeconds - 1);
        }
    }

    void Place(EnemyObject foe, int number) => foe.Position = Ground(Hero.Position.X + side * (1.5f + number * 0.6f));
}
