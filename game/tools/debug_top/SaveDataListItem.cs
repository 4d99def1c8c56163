namespace Tessaron.DebugUtil.DebugTop;

using Tessaron.Data.Network;
using Tessaron.Engine;
using Tessaron.Tools;

/// <summary>A slot with a saved game, or without one.</summary>
public sealed class SaveDataListItem : Component
{
    static readonly Color empty = new(0, 1, 1);

    [Field] Label titleText;

    /// <summary>What is written here is the name under which the next game goes into the slot.</summary>
    [Field] TextField saveName;

    [Field] Label updateTimeText;
    [Field] Button downloadButton, uploadButton, deleteButton;

    /// <summary>Whether the slot is empty.</summary>
    [Derived] public bool IsInitData { get; set; } = true;

    public string SaveName => saveName.Text;

    public void Init(int index, string saveText, string update, string md5)
    {
        IsInitData = !new DebugSaveData { MD5 = md5 }.HasData;
        titleText.Text = $"セーブデータ {index}";
        titleText.Color = IsInitData ? empty : Color.White;
        saveName.Text = IsInitData ? "" : saveText;
        updateTimeText.Text = IsInitData ? "" : update;
    }

    public void SetDownloadButton(Action action) => downloadButton.Clicked = () => RunIfFilled(action, "データがないのでダウンロードできません。");

    public void SetUploadButton(Action action) => uploadButton.Clicked = action;

    public void SetDeleteButton(Action action) => deleteButton.Clicked = () => RunIfFilled(action, "削除するデータがありません。");

    void RunIfFilled(Action action, string refusal)
    {
        if (IsInitData)
            ToolDialogs.Tell(refusal);
        else
            action();
    }
}
