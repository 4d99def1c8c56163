namespace Tessaron.Autoplay;

using System.Numerics;
using Tessaron.Battle;
using Tessaron.Battle.Enemy;
using Tessaron.Battle.Gimmick;
using Tessaron.Battle.Player;
using Tessaron.Battle.Stage;
using Tessaron.Battle.Weapon;
using Tessaron.Define.Battle;
using Tessaron.Engine;
using Tessaron.Gallery;

/// <summary>
/// Plays the game by the simplest rules, with the keys and buttons of a person: runs to the next enemy, stands to attack, jumps
/// away from every other wind-up and over hazards, takes orbs, drops and the first boon, and leaves when the floor is clear.
/// </summary>
public sealed class Autoplayer
{
    /// <summary>How near foes are when he stands to fight, and when he minds their wind-up.</summary>
    const float FightRange = 4.5f, DodgeRange = 3;

    /// <summary>Who is farther up or down isn't in the picture.</summary>
    const float SightHeight = 3;

    /// <summary>From here most foes notice him and come.</summary>
    const float NoticeRange = 6;

    /// <summary>How near a hazard hurts, and how near he stands in a gate or an orb.</summary>
    const float PainRange = 0.5f, GoalWidth = 0.45f, GoalHeight = 1;

    /// <summary>Steps in which a fight should have hurt somebody, those of a jump away, and those until he looks for a way again.</summary>
    const int Patience = 150, DodgeSteps = 30, LookInterval = 10;

    /// <summary>Steps without a wound after which he goes nearer, and no longer jumps away: two who wind up together would keep him off for ever.</summary>
    const int LongestRetreat = 1000;

    /// <summary>Beside an edge there is ground again.</summary>
    const float EdgeWidth = 0.4f;

    const int KeyPress = 3;

    /// <summary>Each rarity begins with so much more attack than the one before.</summary>
    const float RarityWorth = 1.3f;

    static readonly Vector2 eyeHeight = new(0, 0.5f);

    /// <summary>Whatever is shown at the end of a climb, he hurries it.</summary>
    static readonly string[] wayHome = ["Result/Safe/Buttons/Continue", "Present/TapAnywhere", "RankUp/Body/Veil", "Result/Safe/Touch"];

    /// <summary>He pays for nothing.</summary>
    static readonly string[] wayOut = ["Refusal/No", "Foot/Leave", "Again/End", "Prize/TapAnywhere"];

    readonly Hands hands = new();
    readonly Walker walker;
    readonly HashSet<EnemyObject> windingUp = [];
    BattleManager? battle;
    FloorWays? ways;
    int floor, blocks;
    int warnings, dodgeDirection, sideStep, detourSide = 1;
    long dodgeEnd, lastWound, nextLook;
    float enemyLife, fightRange = FightRange;
    bool isFirstTap = true, isKnown;

    public Autoplayer() => walker = new(hands);

    /// <summary>Of two weapons he takes the stronger one. Floors are tried by those who take what comes.</summary>
    public bool IsChoosy { get; init; }

    static BattleUtility Hub => BattleUtility.I;

    /// <summary>Call it before each frame.</summary>
    public void Advance()
    {
        if (!Input.HasFocus)
            hands.Release();
        // He needs no lesson, and no scene should begin with questions to him.
        if (!isKnown)
            FirstSteps.Skip();
        isKnown = true;
        if (Scene.IsChanging)
            return;
        if (!Scene.IsLoaded("Battle"))
        {
            (battle, ways, floor) = (null, null, 0);
            windingUp.Clear();
            if (!hands.Tap("Go") && !hands.Tap("Play"))
                hands.ComeHome();
            return;
        }
        battle ??= Scene.Find<BattleManager>()!;
        if (battle.uIManager.IsResult)
            GoHome();
        else if (battle.uIManager.IsPause)
            hands.Tap("Pause/Foot/GoOn");
        else if (battle.npcManager.IsMeeting && !battle.uIManager.WeaponExchange.Object.IsActive)
            TakeGift();
        else if (battle.uIManager.WeaponChoose.Object.IsActive)
            TakeFirst(IsChoosy && battle.uIManager.WeaponChoose.Offers is [var first, var second] && WorthOf(second) > WorthOf(first) ? "WeaponChoice/Second" : "WeaponChoice/First", "WeaponChoice/Foot/Take");
        else if (battle.uIManager.WeaponExchange.Object.IsActive)
        {
            Rest();
            hands.Tap("WeaponExchange/Foot/Keep");
        }
        else if (battle.uIManager.levelUpSkillManager.Object.IsActive)
            TakeFirst("LevelUp/Left", "LevelUp/Buttons/Take");
        else if (battle.IsPlayBattle && !Hub.Time.IsStop)
            Play(battle.PlayerObject);
        else
        {
            Rest();
            hands.Tap("KnackLesson/Dialog/Window/Ok");
        }
    }

    void GoHome()
    {
        Rest();
        _ = Array.Exists(wayHome, hands.Tap);
    }

    /// <summary>The first thing that costs nothing.</summary>
    void TakeGift()
    {
        if (Array.Exists(wayOut, hands.Tap))
            return;
        TakeFirst(battle!.npcManager.AppearanceNPCType switch
        {
            NpcType.HelpfulCupid => "Second",
            NpcType.LuckGoddess => "Foot/Take",
            _ => "Gifts/BoonCard",
        }, "Foot/Take");
    }

    /// <summary>Kinds strike more or less often, so their attack can't be compared as it is.</summary>
    static float WorthOf(PlayerWeaponData weapon) => MathF.Pow(RarityWorth, (int)weapon.Rarity) * weapon.Attack / weapon.WeaponData.BaseAttack;

    void TakeFirst(string first, string take)
    {
        Rest();
        if (hands.Tap(isFirstTap ? first : take))
            isFirstTap = !isFirstTap;
        else if (hands.Tap(first))
            // A gift had brought this panel before it was taken.
            isFirstTap = false;
    }

    /// <summary>Lets go of all keys.</summary>
    public void Rest()
    {
        hands.Steer(0);
        walker.Stop();
    }

    void Play(BattlePlayerObject hero)
    {
        isFirstTap = true;
        LookAtFloor(hero);
        LookAtEnemies(hero);
        if (Time.StepNumber < dodgeEnd)
        {
            hands.Steer(dodgeDirection, Time.StepNumber < dodgeEnd - DodgeSteps + KeyPress ? 1 : 0);
            return;
        }
        if (battle!.inputManager.InputPlayerController.IsGotoNextButtonActive && battle.enemyManager.EnemyList.Count == 0 && FindWayToOrb(hero) == null)
        {
            Rest();
            hands.Tap("NextFloor");
            return;
        }
        if (walker.IsBetweenSteps && IsFightHere(hero.Position))
            walker.Stop();
        if (!walker.IsBusy && hero.IsGround)
            Decide(hero);
        else if (!walker.IsBusy && hero is { IsHitback: false, VelocityY: 0 })
            LeaveEdge(hero.Position);
        if (walker.IsBusy)
            walker.Advance(hero);
    }

    /// <summary>Another floor has other ways, and so has one whose blocks foes have broken.</summary>
    void LookAtFloor(BattlePlayerObject hero)
    {
        int now = ((BattleStageManager)Hub.Stage).StageId;
        int standing = battle!.gimmickManager.GimmickObjectList.Count(item => item is Stone { IsWhole: true });
        if (now == floor && standing == blocks)
            return;
        (floor, blocks) = (now, standing);
        walker.Stop();
        windingUp.Clear();
        (fightRange, lastWound) = (FightRange, Time.StepNumber);
        var things = battle.gimmickManager.GimmickObjectList;
        var hazards = things.Where(item => item is HurtingGimmick).Select(item => item.Position).ToList();
        ways = new(Hub.Stage, hero, things, feet => hazards.Exists(hazard => Vector2.Abs(hazard - feet) is { X: < PainRange, Y: < PainRange }));
    }

    void LookAtEnemies(BattlePlayerObject hero)
    {
        float life = 0;
        foreach (var enemy in battle!.enemyManager.EnemyList)
        {
            life += enemy.HitPoint;
            if (!enemy.IsAttackStayAction)
                windingUp.Remove(enemy);
            else if (windingUp.Add(enemy) && Vector2.Distance(enemy.Center, hero.Center) < DodgeRange && warnings++ % 2 == 0
                && Time.StepNumber - lastWound < LongestRetreat)
                Dodge(enemy, hero);
        }
        if (life != enemyLife)
            (enemyLife, lastWound, fightRange) = (life, Time.StepNumber, FightRange);
    }

    void Dodge(EnemyObject enemy, BattlePlayerObject hero)
    {
        walker.Stop();
        dodgeDirection = hero.Position.X < enemy.Position.X ? -1 : 1;
        // With a wall behind him he jumps over it.
        if (ways!.Ground.IsBlocked(hero.Position + new Vector2(dodgeDirection, 0.5f)))
            dodgeDirection = -dodgeDirection;
        dodgeEnd = Time.StepNumber + DodgeSteps;
    }

    void Decide(BattlePlayerObject hero)
    {
        // On a slope he may see somebody from one place and from none beside it: then he goes nearer.
        if (Time.StepNumber - lastWound > LongestRetreat)
            fightRange = Math.Min(fightRange, FightRange / 2);
        if (IsFightHere(hero.Position))
        {
            hands.Steer(0);
            if (Time.StepNumber - lastWound > Patience)
                (fightRange, lastWound) = (Math.Max(fightRange / 2, 0.5f), Time.StepNumber);
            return;
        }
        if (Time.StepNumber < nextLook)
            return;
        if (FindWay(hero) is { Count: > 0 } way)
            walker.Begin(way);
        else if (!battle!.enemyManager.EnemyList.Any(HasCome) && IsNearAnybody(hero.Position, NoticeRange))
        {
            hands.Steer(0);
            nextLook = Time.StepNumber + LookInterval;
        }
        else
        {
            // From the very edge of a ledge no way may lead: beside it there is one.
            hands.Steer(sideStep = sideStep > 0 ? -1 : 1);
            nextLook = Time.StepNumber + LookInterval;
            // Hazards shut him in: from now on he bears them.
            if (Time.StepNumber - lastWound > Patience)
            {
                (ways, fightRange, lastWound) = (new(Hub.Stage, hero, battle!.gimmickManager.GimmickObjectList, _ => false), FightRange, Time.StepNumber);
                LookElsewhere(hero.Position);
            }
        }
    }

    /// <summary>From another place somebody may be in reach who isn't from here. He turns only where no way leads on: whoever flies below the floor follows him to its edge.</summary>
    void LookElsewhere(Vector2 from)
    {
        if (ways!.Find(from, feet => (feet.X - from.X) * detourSide > FightRange) is { Count: > 0 } detour)
            walker.Begin(detour);
        else
            detourSide = -detourSide;
    }

    /// <summary>Who has come up just short of a ledge hangs on its edge, where nothing is decided. Off a foe's head he gets by trying both sides.</summary>
    void LeaveEdge(Vector2 feet)
    {
        bool isOnHead = ways!.Ground.Follow(feet.X - EdgeWidth, feet.Y) == null && Time.StepNumber / DodgeSteps % 2 == 0;
        hands.Steer(isOnHead || ways.Ground.Follow(feet.X + EdgeWidth, feet.Y) != null ? 1 : -1);
    }

    List<FloorWays.Step>? FindWay(BattlePlayerObject hero)
    {
        if (FindWayToOrb(hero) is { } toOrb)
            return toOrb;
        if (battle!.enemyManager.EnemyList.Count > 0)
            return ways!.Find(hero.Position, IsFightHere) ?? ways.Find(hero.Position, IsNoticedHere)
                ?? ways.Find(hero.Position, feet => IsNearAnybody(feet, NoticeRange)) ?? ways.Find(hero.Position, feet => IsNearAnybody(feet, 2 * FightRange));
        return ways!.Find(hero.Position, IsAt(battle.gimmickManager.GetGatePosition()));
    }

    /// <summary>Behind a block it may be out of reach for ever.</summary>
    List<FloorWays.Step>? FindWayToOrb(BattlePlayerObject hero) => FindOrb(hero) is { } orb ? ways!.Find(hero.Position, IsAt(orb)) : null;

    static Func<Vector2, bool> IsAt(Vector2 goal) => feet => Vector2.Abs(feet - goal) is { X: < GoalWidth, Y: < GoalHeight };

    /// <summary>The nearest one that there is still a place for in his ring.</summary>
    Vector2? FindOrb(BattlePlayerObject hero)
    {
        var ring = hero.PlayerWeaponManager;
        if (ring.PlayerWeaponInformationList.Count >= ring.WeaponSlot)
            return null;
        GimmickObject? nearest = null;
        foreach (var item in battle!.gimmickManager.GimmickObjectList)
            if (item is WeaponOrbBase { IsTouchingWeaponOrb: false } && (nearest == null
                || Vector2.Distance(item.Position, hero.Position) < Vector2.Distance(nearest.Position, hero.Position)))
                nearest = item;
        return nearest?.Position;
    }

    bool IsFightHere(Vector2 feet)
    {
        var eyes = feet + eyeHeight;
        foreach (var enemy in battle!.enemyManager.EnemyList)
            if (HasCome(enemy) && Vector2.Distance(enemy.Center, eyes) < fightRange && Math.Abs(enemy.Center.Y - eyes.Y) < SightHeight && ways!.Ground.IsInSight(eyes, enemy.Center))
                return true;
        return false;
    }

    /// <summary>Whoever flies in a shaft or below the floor comes to him there. Behind their walls it can't.</summary>
    bool IsNoticedHere(Vector2 feet)
    {
        foreach (var enemy in battle!.enemyManager.EnemyList)
            if (Vector2.Distance(enemy.Center, feet) < NoticeRange && ways!.Ground.IsInSight(feet + eyeHeight, enemy.Center))
                return true;
        return false;
    }

    /// <summary>Where somebody is about to come, nothing is seen yet.</summary>
    static bool HasCome(EnemyObject enemy) => enemy is not BattleEnemyObject { IsAppearance: false };

    /// <summary>Also those who are still to come: he waits for them.</summary>
    bool IsNearAnybody(Vector2 feet, float range)
    {
        foreach (var enemy in battle!.enemyManager.EnemyList)
            if (Vector2.Distance(enemy.Center, feet) < range)
                return true;
        return false;
    }
}
