namespace Tessaron.PvpTop;

using Tessaron.Define;
using Tessaron.Engine;
using Tessaron.Util;

/// <summary>Chooses a class whose board of the last league is shown: that of the player then, or one below it.</summary>
public sealed class ChangeRankingDialog : CommonDialog
{
    /// <summary>The first one is the pattern for all others. The highest class stands first.</summary>
    [Field] List<ChangeRankingButton> changeRankingButtonList;

    bool isInitialize;

    public PvpClass PvpClass { get; private set; }

    /// <param name="topPvpClass">Those above it aren't offered.</param>
    /// <param name="nowClass">The one that is shown.</param>
    public void OpenDialog(PvpClass topPvpClass, PvpClass nowClass)
    {
        if (!isInitialize)
        {
            isInitialize = true;
            changeRankingButtonList.Show([.. Enum.GetValues<PvpClass>().Where(pvpClass => pvpClass != PvpClass.None).OrderDescending()], Prepare);
        }
        PvpClass = nowClass;
        foreach (var button in changeRankingButtonList)
            button.Object.IsActiveSelf = button.PvpClass <= topPvpClass;
        ShowChoice();
        OpenDialog();
    }

    void Prepare(ChangeRankingButton button, PvpClass pvpClass)
    {
        button.Initialize(pvpClass, PvpClassSpriteLoader.I.GetEmblem(pvpClass));
        button.SetClick(() =>
        {
            if (PvpClass == pvpClass)
                return;
            PvpClass = pvpClass;
            ShowChoice();
            CloseDialog();
        });
    }

    void ShowChoice() => changeRankingButtonList.ForEach(button => button.SetBackColor(PvpClass));
}
