/*
 * Loads the map of a match in steps. Initialize stores the world and draws one stage,
 * AwakeLoadStage loads the map or tells listeners that there is none, and Complete hands the
 * loaded data on through the Generate events, then changes the background before the load counts
 * as done. Listeners must subscribe before AwakeLoadStage, because nothing is kept here for those
 * who come later.
 */
namespace Tessaron.Pvp.Stage;

using System.Globalization;
using Tessaron.Battle;
using Tessaron.Battle.Stage;
using Tessaron.CreateStage;
using Tessaron.Data;
using Tessaron.Define;
using Tessaron.Util;
using StageData = Tessaron.CreateStage.StageData;

/// <summary>The one floor of a match: draws its map, and hands out what stands on it.</summary>
public sealed class PvpStageManager : BaseStageManager
{
    const int BackGroundNumberStart = 9;

    public BackgroundScroll backgroundScroll;

    int stageId = 1, pictureNumber;
    string backgroundName = StandardBackGround;
    bool isWorldLoad;

    /// <summary>There is no world: nobody will fight.</summary>
    public event Action? NoneLoad;

    public event Action<IReadOnlyList<SetEnemyData>>? GenerateEnemy;
    public event Action<IReadOnlyList<SetGimmickData>, FloorData>? GenerateGimmick;
    public event Action<IReadOnlyList<SetAutoPositionData>>? GenerateRoutePoint;

    public StageKind WorldKind { get; private set; }

    /// <param name="battleRandom">Gives one draw where there are maps.</param>
    public void Initialize(PvpStageNameData pvpStageNameData, BattleRandom battleRandom)
    {
        WorldKind = StageKind.PvpStage;
        // Leaves isWorldLoad false, so nothing is drawn from battleRandom and AwakeLoadStage takes
        // the way without a map.
        if (pvpStageNameData.WorldId < 1)
            return;
        (isWorldLoad, worldId) = (true, pvpStageNameData.WorldId);
        // Sorted first, so that the same draw gives the same stage in whatever order the list
        // came: 7, 3, 5 is drawn from as 3, 5, 7.
        stageId = battleRandom.Select<int>([.. pvpStageNameData.StageIdList.Order()]);
        (pictureNumber, backgroundName) = (pvpStageNameData.PictureNumber, pvpStageNameData.BackGroundName);
    }

    /// <summary>All that was asked for is loaded.</summary>
    public void AwakeLoadStage()
    {
        if (isWorldLoad)
        {
            LoadStage();
            return;
        }
        Director.I.Fade.FadeIn(null, 0);
        Director.I.Overlay.SetEnableCover(false);
        NoneLoad?.Invoke();
    }

    public void LoadStage() => StartLoadStageCallbackMethod(() => CreateStageMap(WorldId, stageId, pictureNumber, WorldKind, Complete));

    public override void SetGray(float grayAmount)
    {
        base.SetGray(grayAmount);
        backgroundScroll.GrayAmount = grayAmount;
    }

    protected override void OnDestroyed()
    {
        base.OnDestroyed();
        NoneLoad = null;
        GenerateEnemy = null;
        GenerateGimmick = null;
        GenerateRoutePoint = null;
    }

    void Complete(StageData? stageData)
    {
        if (stageData == null)
        {
            GiveUp();
            return;
        }
        GenerateGimmick?.Invoke(stageData.GimmickDataList, new(WorldId, 0, 0, 0, isBeforeBossStage: false, isBattleStartDirection: false));
        GenerateEnemy?.Invoke(stageData.EnemyDataList);
        GenerateRoutePoint?.Invoke(stageData.AutoPositionDataList);
        // Both ways must end the load: here at once when there is nothing to change, else through
        // the callback that Show is given.
        if (backgroundName == "" || backgroundName == backgroundScroll.TextureName)
        {
            EndStageLoadCallbackMethod();
            return;
        }
        backgroundScroll.Show(backgroundName, EndStageLoadCallbackMethod);
        if (HasShotColor(backgroundName))
            BattleUtility.I.BattleUnit.EnemyShotColor = ColorDefine.EnemyShotColorList[0];
    }

    /// <summary>
    /// The number starts at the tenth character, so nine characters followed by 12 give 12. A name
    /// of exactly nine has no digits to parse and gives false. NumberStyles.None admits no sign, so
    /// the number can't be negative.
    /// </summary>
    static bool HasShotColor(string background) =>
        background.Length >= BackGroundNumberStart
        && int.TryParse(background.AsSpan(BackGroundNumberStart), NumberStyles.None, CultureInfo.InvariantCulture, out int number)
        && number < ColorDefine.BackgroundEnemyShotColorList.Count;
}
