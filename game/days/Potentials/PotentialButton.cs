namespace Tessaron.MainMenu;

using Tessaron.Data;
using Tessaron.Define;
using Tessaron.Engine;
using Tessaron.Util;

/// <summary>A potential on its shelf; a tap tells what it does. One that hasn't woken up yet says nothing.</summary>
public sealed class PotentialButton : CommonScrollButton
{
    static readonly Color lockColor = new(0.8f, 0.8f, 0.8f);

    [Field] PotentialPot pot;
    [Field] Label lvText;

    /// <summary>In place of the level when there is no higher one.</summary>
    [Field] SceneObject maxMark;

    /// <summary>Shine while the firefly is here.</summary>
    [Field] SceneObject[] highLightList;

    string ptName = "";

    public PotentialPot Pot => pot;
    public bool IsOpen { get; private set; }

    public static string LevelText(int level, int maxLevel) => level >= maxLevel ? "MAX" : $"<size=20>Lv.</size>{level}";

    public void Init(int index, Action<int> clickCallback, string name)
    {
        ptName = name;
        SetClick(() => clickCallback(index));
        SetHighLight(false);
    }

    public void SetData(int maxLevel, UserPotentialBoostData user)
    {
        IsOpen = IsEnable = user.IsOpen;
        SetText(IsOpen ? ptName : Localization.GetText(LocalizeSheet.Define, "PotentialBoostNameList", 0));
        SetTextColor(IsOpen ? Color.White : lockColor);
        pot.Show(user.Level, maxLevel, IsOpen);
        bool isFull = user.Level >= maxLevel;
        lvText.Text = LevelText(user.Level, maxLevel);
        lvText.Object.IsActiveSelf = IsOpen && !isFull;
        maxMark.IsActiveSelf = IsOpen && isFull;
    }

    public void SetHighLight(bool isOn)
    {
        foreach (var light in highLightList)
            light.IsActiveSelf = isOn;
    }
}
