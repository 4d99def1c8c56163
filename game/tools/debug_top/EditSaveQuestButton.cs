namespace Tessaron.DebugUtil.DebugTop;

using System.Globalization;
using Tessaron.Engine;
using Tessaron.Util;

/// <summary>A world with a button for each of its difficulties: yellow when it is cleared, grey when it isn't.</summary>
public sealed class EditSaveQuestButton : Component
{
    static readonly Color cleared = new(1, 235 / 255f, 4 / 255f), uncleared = new(0.5f, 0.5f, 0.5f);

    [Field] Label questTitle;
    [Field] CommonButton buttonTemplate;
    [Field] CanvasRect buttonRoot;

    /// <summary>The world.</summary>
    [Derived] public int Id { get; set; }

    public Dictionary<int, bool> DifficultyList { get; } = [];
    public Dictionary<int, CommonButton> DifficultyButtons { get; } = [];

    public void SetTitle(string title) => questTitle.Text = title;

    /// <param name="callback">Hears the world and the difficulty.</param>
    public void AddButton(int difficulty, bool clearState, Action<int, int> callback)
    {
        DifficultyList.Add(difficulty, clearState);
        var button = buttonTemplate.Copy(buttonRoot.Object);
        button.SetText(difficulty.ToString(CultureInfo.InvariantCulture));
        button.BackImage!.Color = GetColor(clearState);
        button.SetClick(() => callback(Id, difficulty));
        DifficultyButtons.Add(difficulty, button);
    }

    /// <summary>Difficulties that the row doesn't have are passed over.</summary>
    public void UpdateButton(int difficulty, bool clearStage)
    {
        if (!DifficultyList.TryGetValue(difficulty, out bool isCleared) || isCleared == clearStage)
            return;
        DifficultyList[difficulty] = clearStage;
        DifficultyButtons[difficulty].BackImage!.Color = GetColor(clearStage);
    }

    public static Color GetColor(bool clearState) => clearState ? cleared : uncleared;
}
