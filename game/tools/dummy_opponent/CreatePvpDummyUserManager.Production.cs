namespace Tessaron.CreatePvpDummyUser;

using Tessaron.Data.Network;
using Tessaron.Tools;

// The copy for players. Its button is hidden, and as long as both pages are the same one, nothing is copied.
public sealed partial class CreatePvpDummyUserManager
{
    /// <summary>From a slot to the one for players.</summary>
    const int ProductionGap = 100000;

    public void CopyDammyProdUserData() => ToolDialogs.AskYesOrNo("製品モードへデータをコピーしますか?", () =>
    {
        ShowOverlay();
        ListPage(CurrentIndex, originals =>
        {
            if (originals.Count == 0)
            {
                Refuse();
                return;
            }
            ListPage(ProdCurrentIndex, targets =>
            {
                var copies = ProdDownLoadOriginalSaveData(originals);
                int count = copies.Count;
                ProdUploadSaveData(copies, targets, () => LogProgress(count - copies.Count, count), () => EndBatch("コピー完了"), Error);
            });
        });
    });

    public static Queue<(int Slot, PvpDummyUserSaveData Record)> ProdDownLoadOriginalSaveData(IEnumerable<DebugSaveData> originals) =>
        new(originals.Select(original => (original.Id + ProductionGap, ReadTitle(original))));

    /// <summary>Copies go only where an account is waiting for them.</summary>
    public void ProdUploadSaveData(
        Queue<(int Slot, PvpDummyUserSaveData Record)> copies, List<DebugSaveData> targets, Action complete, Action allComplete, Action<int> onError)
    {
        while (copies.TryDequeue(out var copy))
        {
            if (targets.Find(slot => slot.Id == copy.Slot) is not { } target)
                continue;
            StartDownLoad(target.Id, target.MD5, copy.Record, () => StartUploadSaveData(target.Id, copy.Record, localizeType, pvpClass, copy.Record.PvpDeckData, () =>
            {
                complete();
                ProdUploadSaveData(copies, targets, complete, allComplete, onError);
            }, onError), onError);
            return;
        }
        allComplete();
    }
}
