namespace Tessaron.MainMenu;

using Tessaron.Data;
using Tessaron.Engine;
using Tessaron.Network;
using Tessaron.Util;

// The times to beat, and what the server hears of the player.
public sealed partial class HomeManager
{
    [Field] TimeAttackDialog timeAttackDialog;

    /// <summary>What the server knows already.</summary>
    int beforeRank, beforeCombatPoint;

    public TimeAttackDialog TimeAttackDialog => timeAttackDialog;

    /// <summary>Called once, when the server has heard of the player.</summary>
    public Action? serverInfoUpdateCallback { get; set; }

    /// <summary>Whether a quick climb has earned something that the player hasn't got yet.</summary>
    public static bool CheckTimeReward(StageNameData stage, UserStageData record) => new ClearTimes(stage).OwesReward(record);

    /// <summary>Gives what is owed and shows the times to beat.</summary>
    public void OpenTimeAttackDialog(StageNameData stage, UserStageData record)
    {
        timeAttackDialog.SetStageData(stage, record.BestClearTime);
        timeAttackDialog.SetAlreadyDirection(record);
        timeAttackDialog.Receive(record);
        timeAttackDialog.OpenDialog();
    }

    public void ServerInfoUpdateCall(Action? callback) => serverInfoUpdateCallback = callback;

    /// <summary>Tells the server of a new rank and more power.</summary>
    public void InfoUpdate()
    {
        int rank = DataStore.User.GetUserRank(), combatPoint = DataStore.User.GetUserCombatPoint();
        Director.I.Dialog.ShowLoadingDialogManual();
        Director.I.Dialog.IsLoadingManual = true;
        if (rank > beforeRank)
            UserRestClient.UpdateRank(rank, SendCombatPoint, null, isBackGround: false);
        else
            SendCombatPoint();

        void SendCombatPoint()
        {
            if (combatPoint > beforeCombatPoint)
                UserRestClient.UpdateCombatPoint(combatPoint, Finish, null, isBackGround: false);
            else
                Finish();
        }

        void Finish()
        {
            Director.I.Dialog.EndLoading();
            (beforeRank, beforeCombatPoint) = (rank, combatPoint);
            var callback = serverInfoUpdateCallback;
            serverInfoUpdateCallback = null;
            if (callback != null)
                callback();
            else
                FirstLoginManager.I.CheckUploadSaveData(isBackGround: false, null);
        }
    }
}
