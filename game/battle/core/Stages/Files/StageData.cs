namespace Tessaron.CreateStage;

using Tessaron.Engine;

/// <summary>The map of one floor as it stands in its file: each of the lists holds the JSON texts of its records.</summary>
public sealed class StageData
{
    [JsonKey("a")] public int PictureNumber;
    [JsonKey("b")] public List<string> TileMapDatas = [];
    [JsonKey("c")] public List<string> EnemyDatas = [];
    [JsonKey("d")] public List<string> GimmickDatas = [];
    [JsonKey("e")] public List<string> AutoPositionDatas = [];

    public List<TileMapData> TileMapList => Read<TileMapData>(TileMapDatas);
    public List<SetEnemyData> EnemyDataList => Read<SetEnemyData>(EnemyDatas);
    public List<SetGimmickData> GimmickDataList => Read<SetGimmickData>(GimmickDatas);
    public List<SetAutoPositionData> AutoPositionDataList => Read<SetAutoPositionData>(AutoPositionDatas);

    static List<T> Read<T>(List<string> texts) => texts.ConvertAll(JsonRecord.Read<T>);
}
