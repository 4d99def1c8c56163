namespace Tessaron.Util;

using Tessaron.Engine;

/// <summary>Some pictures side by side, each for one value of a setting; the chosen one has a mark.</summary>
public sealed class SettingChoice : Component
{
    /// <summary>In the same order, like the next two.</summary>
    [Field] List<int> values;

    [Field] List<CommonButton> buttons;
    [Field] List<SceneObject> marks;

    int value;

    /// <summary>One that isn't offered leaves all without a mark.</summary>
    [Derived]
    public int Value
    {
        get => value;
        set
        {
            this.value = value;
            for (int i = 0; i < marks.Count; i++)
                marks[i].IsActiveSelf = values[i] == value;
        }
    }

    protected override void OnCreated()
    {
        for (int i = 0; i < buttons.Count; i++)
        {
            int choice = values[i];
            buttons[i].SetClick(() => Value = choice);
        }
    }
}
