namespace Tessaron.Battle.Gimmick;

using System.Numerics;
using Tessaron.Battle.Enemy;
using Tessaron.Battle.Item;
using Tessaron.Battle.Npc;
using Tessaron.Battle.Player;
using Tessaron.Battle.UI;
using Tessaron.Battle.Weapon;
using Tessaron.CreateStage;
using Tessaron.Define.Battle;
using Tessaron.Engine;

/// <summary>Knows the places of the lesson at which something is said.</summary>
public sealed class TutorialGimmickManager : GimmickManager
{
    /// <summary>The numbers of the texts that say why a gate is closed, where foes come into reach, and that something waits in the bud beside them.</summary>
    const int ClosedGateText = 2, ReachText = 4, BudText = 5;

    /// <summary>In units.</summary>
    const float BudDistance = 2;

    [Field] TextRangeGimmick textRangeTemplate;

    /// <summary>Who has to stand in them.</summary>
    [Derived] public Func<Vector2> TextRangeTargetObjectPosition { get; set; } = static () => default;

    [Derived] public Action<string> TextDisplay { get; set; } = static _ => { };

    public override void Initialize(
        BattlePlayerObject playerObject, BattleEnemyManager enemyManager, ItemManager itemManager, UIManager uIManager, NpcManager npcManager,
        PlayerWeaponDeckManager playerWeaponDeckManager)
    {
        base.Initialize(playerObject, enemyManager, itemManager, uIManager, npcManager, playerWeaponDeckManager);
        if (uIManager is TutorialUIManager lesson)
            TextDisplay += lesson.SetText;
        TextRangeTargetObjectPosition = () => playerObject.Center;
    }

    public override GimmickObject? GimmickSetting(SetGimmickData gimmickData, FloorData floorData)
    {
        if (gimmickData.GimmickType != GimmickType.TextRangeGimmick)
            return base.GimmickSetting(gimmickData, floorData);
        var range = Make(textRangeTemplate, gimmickData);
        range.SetStatus(gimmickData);
        range.TargetObjectPosition = TextRangeTargetObjectPosition;
        int number = (int)gimmickData.CommonOne;
        range.TextDisplay += text =>
        {
            if (number switch { ClosedGateText or ReachText => StageGateObject.IsClosed, BudText => HasBud(range.Position), _ => true })
                TextDisplay(text);
        };
        return range;
    }

    /// <param name="flag">Whether the gate may open.</param>
    public void SetOpenGateFlag(Reference<bool> flag) => StageGateObject.OpenFlag = flag;

    bool HasBud(Vector2 place) => gimmickObjectList.Exists(gimmick => gimmick is WeaponOrb && Vector2.Distance(gimmick.Position, place) < BudDistance);

    protected override void OnDestroyed()
    {
        base.OnDestroyed();
        TextDisplay = static _ => { };
    }
}
