namespace Tessaron.Gallery;

using System.Numerics;
using Tessaron.Data;
using Tessaron.Define;
using Tessaron.Define.Battle;
using Tessaron.Engine;
using Tessaron.Util;

/// <summary>
/// Calls any foe at a tap and lets one fight it: the arrow keys steer the hero. "Foes/101" begins with this one and calls it again
/// whenever it has fallen; "Foes/101 103" calls two. H takes a fifth of the life of all.
/// </summary>
public sealed class FoePage : HeroPage
{
    const float HeroPlace = -2, FoePlace = 2.5f, FlyingHeight = 1.5f;

    public RecyclingList Kinds;

    EnemyData[] kinds = [];
    List<EnemyDetailData> names = [];
    int[] wanted = [];

    protected override void OnStarted()
    {
        Initialize(new(), new());
        // Here bosses die as they do on their own floors.
        LetFight(new() { FloorType = StageFloorType.Boss, RateHp = 1, RateAttack = 1, RateDefense = 1 });
        LoadFloor();
    }

    protected override void OnStep()
    {
        if (!IsReady)
            return;
        StepFight();
        if (!Foes.IsExist())
            foreach (int id in wanted)
                Call(id);
    }

    protected override void OnFrame()
    {
        if (!Input.IsPressed(Key.H))
            return;
        foreach (var foe in Foes.EnemyList)
            foe.ReceiveAttack(Hero.GetAttackRelay(foe, AttackerType.Enemy, foe.Defense + foe.MaxHitPoint / 5f, Attribute.None, null, 0));
    }

    protected override void Begin(CreateStage.StageData stage)
    {
        Enter(Ground(HeroPlace));
        (kinds, names) = ([.. Hub.EnemyDataList], ContentTables.Read<EnemyDetailData>("EnemyData.json"));
        Kinds.Fill(kinds.Length, Show);
        string first = GalleryMenu.FirstPage;
        wanted = [.. first.Split(' ').Select(word => int.TryParse(word, out int id) ? id : 0).Where(id => id > 0)];
    }

    void Show(CanvasRect cell, int index)
    {
        cell.Object.Find("On")!.IsActiveSelf = false;
        cell.Object.GetBelow<Label>()!.Text = $"{kinds[index].Id} {names.Find(row => row.Id == UserCommonManager.GetEnemySkeletonId(kinds[index].ModelName))?.EnemyName}";
        cell.Get<Button>()!.Clicked = () => Call(kinds[index].Id);
    }

    void Call(int id) => Foes.GenerateEnemy(
        id, 1, isIncrease: false, foe => foe.Position = Ground(Hero.Position.X + FoePlace) + (foe.IsSky ? new Vector2(0, FlyingHeight) : Vector2.Zero));
}
