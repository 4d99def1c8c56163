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
    /// <summary>The number of the text that says why a gate is closed.</summary>
    const int ClosedGateText = 2;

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
        bool isAboutGate = (int)gimmickData.CommonOne == ClosedGateText;
        range.TextDisplay += text =>
        {
            if (!isAboutGate || StageGateObject.IsClosed)
                TextDisplay(text);
        };
        return range;
    }

    /// <param name="flag">Whether the gate may open.</param>
    public void SetOpenGateFlag(Reference<bool> flag) => StageGateObject.OpenFlag = flag;

    protected override void OnDestroyed()
    {
        base.OnDestroyed();
        TextDisplay = static _ => { };
    }
}
