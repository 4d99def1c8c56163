/*
 * Loads a floor's file into the tile maps and the three placing components, and gathers the same
 * state again to write it back. Loading and writing finish later, in callbacks or after an await,
 * so IsEnableTouch is false while they run and StateChanged tells listeners when to look again.
 * IsRefreshCompleted follows the painting separately, and either flag may turn true first, so a
 * caller that wants to edit must check both. File name and asset key are worked out from the
 * current numbers at each use.
 */
namespace Tessaron.CreateStage;

using System.Globalization;
using System.Text;
using Tessaron.Battle;
using Tessaron.Battle.Enemy;
using Tessaron.Define;
using Tessaron.Engine;
using Tessaron.Util;

/// <summary>Draws a floor with things at any place and angle, and reads and writes its file.</summary>
public sealed partial class CreateStage : StageLoader
{
    /// <summary>The numbers in the file's name, and that of the chips.</summary>
    public int IdNumber = 1, StageNumber = 1, PictureNumber = 1;

    public StageKind StageType = StageKind.NormalStage;

    public CreateEnemy Enemies;
    public CreateGimmick Gimmicks;
    public CreateAutoPosition AutoPositions;

    /// <summary>False while it works: nothing may be changed then.</summary>
    public bool IsEnableTouch { get; private set; } = true;

    /// <summary>Whether all layers are painted.</summary>
    public bool IsRefreshCompleted { get; private set; }

    /// <summary>Tells that <see cref="IsEnableTouch"/> or <see cref="IsRefreshCompleted"/> has changed.</summary>
    public event Action? StateChanged;

    string FileName => string.Format(CultureInfo.InvariantCulture, GetStageFileName(StageType), IdNumber, StageNumber);

    string Key => string.Format(CultureInfo.InvariantCulture, Define.ResourceLoad.StageMapDataPath, FileName);

    /// <summary>Writes the floor into the content.</summary>
    public void OutputFile()
    {
        // The test stops at the first number out of range, so one error is logged at a time.
        if (!IsNumber(IdNumber, "ID ") || !IsNumber(StageNumber, "ステージ番号") || !IsNumber(PictureNumber, "画像番号"))
            return;
        // A floor without its ways would take the place of a good one.
        if (FindRepeatedNames() is { Count: > 0 } names)
        {
            Log.Error($"オート移動位置リストに、同じ名前のオブジェクトが存在しています。: {string.Join(", ", names)}");
            return;
        }
        SetState(isEnableTouch: false);
        Log.Info("<color=#00FFFF>ファイル出力開始</color>");
        // ReadTileMap stores a number for each cell of a layer's area, empty ones too, so the maps
        // are compressed before they are read.
        CompressTileMap();
        // Each layer and thing is turned into text by itself, and the stage record that holds
        // these texts is then written as text again.
        var stage = new StageData
        {
            PictureNumber = PictureNumber,
            TileMapDatas = ReadTileMaps().ConvertAll(JsonRecord.Write),
            EnemyDatas = [.. Enemies.Root.Living.Select(item => item.Get<BattleEnemyObject>()).OfType<BattleEnemyObject>().Select(enemy => JsonRecord.Write(
                new SetEnemyData { Id = enemy.EnemyId, PosX = enemy.Position.X, PosY = enemy.Position.Y, StartWaitTime = enemy.StartWaitTime }))],
            GimmickDatas = [.. Gimmicks.Root.Living.Select(item => item.Get<SetGimmickComponent>()).OfType<SetGimmickComponent>().Select(thing => JsonRecord.Write(thing.Update()))],
            AutoPositionDatas = [.. Points.Select(point => JsonRecord.Write(point.Update()))],
        };
        // The task isn't awaited: this method returns while the file is still being written, and
        // WriteFile allows changes again at its end.
        _ = WriteFile(Content.PathOf($"stages/{FileName}.json"), JsonRecord.Write(stage));
    }

    /// <summary>Shows the floor as its file has it, with the chips that are set here.</summary>
    public void UpdateTileMap()
    {
        if (!Assets.Exists(Key))
        {
            Log.Warning($"ファイルが存在しません。: {Key}");
            // A new floor has no file and nothing to paint, so it counts as painted at once;
            // otherwise listeners would wait for ever.
            SetState(isRefreshCompleted: true);
            return;
        }
        SetState(isEnableTouch: false);
        Log.Info("<color=#00FFFF>ステージ作成開始</color>");
        ReleaseAllStageMapChips(isTutorial: false);
        LoadStageData(IdNumber, StageNumber, stage =>
        {
            if (stage == null)
            {
                SetState(isEnableTouch: true, isRefreshCompleted: true);
                return;
            }
            // The old things go only now that the data has come, so a failed load leaves them
            // standing.
            Enemies.Root.DeleteAllObject();
            Gimmicks.Root.DeleteAllObject();
            AutoPositions.Root.DeleteAllObject();
            // Repaint uses the PictureNumber set here and not the one in the file, which is how a
            // floor can be shown with other chips.
            Repaint(stage.TileMapList);
            Enemies.CreateEnemyObject(stage.EnemyDataList);
            Gimmicks.CreateGimmickObject(stage.GimmickDataList);
            AutoPositions.CreateAutoPositionObject(stage.AutoPositionDataList);
            SetState(isEnableTouch: true);
            Log.Info("<color=#00FF00>ステージ作成完了</color>");
        }, StageType, isResources: false);
    }

    /// <summary>Takes the chips that the floor's file asks for, or those of its world when it is a new one.</summary>
    public void TakePictureNumber(Action completed)
    {
        if (!Assets.Exists(Key))
        {
            PictureNumber = StageMapCompiler.FindPictures(IdNumber, StageType);
            completed();
            return;
        }
        // A file that can't be read leaves PictureNumber as it is; completed is called either way.
        LoadStageData(IdNumber, StageNumber, stage =>
        {
            PictureNumber = stage?.PictureNumber ?? PictureNumber;
            completed();
        }, StageType, isResources: false);
    }

    IEnumerable<SetAutoPositionComponent> Points => AutoPositions.Root.Living.Select(item => item.Get<SetAutoPositionComponent>()).OfType<SetAutoPositionComponent>();

    static bool IsNumber(int number, string name)
    {
        if (number is >= 0 and <= MaxNumber)
            return true;
        Log.Error($"{name}は 0 〜 {MaxNumber} の間で指定して下さい。");
        return false;
    }

    /// <summary>
    /// Way points refer to each other by name, so a name used twice would leave a link unclear.
    /// Names 1, 1 and 2 give a list with 1 alone.
    /// </summary>
    List<string> FindRepeatedNames() =>
        [.. AutoPositions.Root.Living.GroupBy(item => item.Name).Where(group => group.Count() > 1).Select(group => group.Key)];

    void Repaint(List<TileMapData> layers)
    {
        ClearTileMap();
        // Set before the painting starts, since its callback sets it to true again.
        SetState(isRefreshCompleted: false);
        BattleUtility.I.Stage.PictureNumber = PictureNumber;
        CreateStageMap(PictureNumber, layers, () => SetState(isRefreshCompleted: true), isTutorial: false);
    }

    /// <summary>Whatever happens meanwhile, the old file or the new one is there.</summary>
    async Task WriteFile(string path, string fileText)
    {
        // Lies in the same directory as the target, so that the move at the end needn't cross to
        // another volume. For a.json it is .a.json.new.
        string beside = Path.Combine(Path.GetDirectoryName(path)!, $".{Path.GetFileName(path)}.new");
        try
        {
            await Background.Run(() =>
            {
                File.WriteAllText(beside, fileText, new UTF8Encoding(encoderShouldEmitUTF8Identifier: true));
                File.Move(beside, path, overwrite: true);
                return true;
            });
            // Drops what was loaded from the old file, so that the next load reads the new one.
            // FileName and Key still mean the file just written, as the numbers mustn't change
            // while IsEnableTouch is false.
            resourceManager.ReleaseDataStageData(FileName);
            Assets.Forget(Key);
            Log.Info("<color=#00FF00>ファイル出力完了</color>");
        }
        catch (Exception fault) when (fault is IOException or UnauthorizedAccessException)
        {
            Log.Error(fault);
        }
        SetState(isEnableTouch: true);
    }

    /// <summary>
    /// Null keeps a flag as it is. Both are set before the event is raised, and it is raised even
    /// if neither has changed.
    /// </summary>
    void SetState(bool? isEnableTouch = null, bool? isRefreshCompleted = null)
    {
        (IsEnableTouch, IsRefreshCompleted) = (isEnableTouch ?? IsEnableTouch, isRefreshCompleted ?? IsRefreshCompleted);
        StateChanged?.Invoke();
    }
}
