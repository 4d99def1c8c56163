namespace Tessaron.MainMenu;

using Tessaron.Data;
using Tessaron.Data.Network;
using Tessaron.Define;
using Tessaron.Engine;

public sealed partial class PlayButtonManager
{
    /// <summary>A world or an event at one difficulty: one of the two rows is there.</summary>
    public sealed class PlayStageData
    {
        /// <summary>The player's record, read only where it decides whether the stage is open.</summary>
        readonly UserStageData? userStageData;

        /// <summary>The record of the stage that has to be cleared first.</summary>
        readonly UserStageData? openFlagUserStageData;

        List<StageSettingsData>? stageSettingsDataList;

        public PlayStageData(StageNameData stage)
        {
            StageNameData = stage;
            openFlagUserStageData = IsOpen ? null : DataStore.Stage.GetStage(Kind, OpenWorldId, stage.OpenDifficultyLevel);
            userStageData = IsOpen ? null : DataStore.Stage.GetStage(Kind, Id, DifficultyLevel);
        }

        /// <param name="questEventData">What the server says of the event.</param>
        /// <param name="userOpenStageData">For how long the player has opened it, where it isn't held.</param>
        public PlayStageData(EventStageNameData stage, QuestEventData? questEventData, UserOpenStageData? userOpenStageData)
        {
            EventStageNameData = stage;
            openFlagUserStageData = IsOpen ? null : DataStore.Stage.GetStage(Kind, OpenWorldId, stage.OpenDifficultyLevel);
            userStageData = IsOpen ? null : DataStore.Stage.GetStage(Kind, Id, DifficultyLevel);
            TryCountLimit = questEventData?.TryLimitCount ?? userOpenStageData?.TryLimitCount ?? 0;
            UpdateTryCount();
        }

        public StageNameData? StageNameData { get; }
        public EventStageNameData? EventStageNameData { get; }

        public int TryCount { get; private set; }

        /// <summary>0 for any number.</summary>
        public int TryCountLimit { get; }

        public bool IsEvent => EventStageNameData != null;
        public int Id => StageNameData?.Id ?? EventStageNameData?.Id ?? 0;
        public int DifficultyLevel => StageNameData?.DifficultyLevel ?? EventStageNameData?.DifficultyLevel ?? 0;
        public int ConsumptionStamina => StageNameData?.Stamina ?? EventStageNameData?.Stamina ?? 0;

        /// <summary>Only events ask for a rank.</summary>
        public int RankLimit => EventStageNameData?.RankLimit ?? 0;

        public int OpenWorldId => StageNameData?.OpenWorldId ?? EventStageNameData?.OpenWorldId ?? 0;
        public int ConditionsWorldId => StageNameData?.OpenWorldId ?? 0;
        public int ConditionsDifficultyLevel => StageNameData?.OpenDifficultyLevel ?? 0;
        public string DifficultyName => StageNameData?.NowTextDifficulty ?? EventStageNameData?.NowTextDifficulty ?? "";
        public Color DifficultyTextColor => StageNameData?.DifficultyColorOne ?? EventStageNameData?.DifficultyColorOne ?? Color.White;
        public Color DifficultyTextBackColor => StageNameData?.DifficultyColorTwo ?? EventStageNameData?.DifficultyColorTwo ?? Color.White;
        public Color DifficultyButtonBackColor => StageNameData?.DifficultyColorThree ?? EventStageNameData?.DifficultyColorThree ?? Color.White;
        public Color StartButtonColor => StageNameData?.DifficultyColorFour ?? EventStageNameData?.DifficultyColorFour ?? Color.White;

        public bool IsOpen => OpenWorldId == 0 || userStageData is { ClearCount: > 0 } || openFlagUserStageData is { ClearCount: > 0 };

        public bool HasTriesLeft => TryCountLimit == 0 || TryCount < TryCountLimit;

        StageKind Kind => IsEvent ? StageKind.EventStage : StageKind.NormalStage;

        public void UpdateTryCount() => TryCount = DataStore.Stage.GetWorldData(Kind, Id)?.TryCount ?? 0;

        /// <summary>What the treasures of a rarity may hold; things that several of them hold are there several times.</summary>
        public List<ItemPatternData> DropItemList(int dropRare) =>
            StageDrops.Find(stageSettingsDataList ??= StageDrops.Load(Kind, Id, DifficultyLevel), (DropRare)dropRare);
    }
}
