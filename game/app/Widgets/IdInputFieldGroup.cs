/*
 * Joins three fields into one id and reports when it becomes whole and when it stops being so.
 * OnCreated wires each field through Follow: a change moves the selection on and then updates that
 * field's flag in inputState. When all three flags are set, the complete callback gets the joined
 * text. An id entered whole into any field reaches Spread, which divides it among the three.
 */
namespace Tessaron.MainMenu;

using Tessaron.Engine;

/// <summary>Three fields for the nine signs of a player's id. A full one hands on to the next.</summary>
public sealed class IdInputFieldGroup : Component
{
    [Flags]
    public enum InputFieldFlag { None = 0, Left = 1, Middle = 2, Right = 4, All = 7 }

    const int PartLength = 3;

    [Field] IdInputField inputFieldL, inputFieldM, inputFieldR;

    /// <summary>The fields that are full.</summary>
    InputFieldFlag inputState;

    Action<string>? completeCallBack;
    Action? unCompleteCallBack;

    public string InputId => inputFieldL.Text + inputFieldM.Text + inputFieldR.Text;

    /// <param name="completeCallBack">Gets the id each time it has become whole.</param>
    /// <param name="unCompleteCallBack">Called when a whole id has lost a sign.</param>
    public void SetCompleteCallBack(Action<string>? completeCallBack, Action? unCompleteCallBack) =>
        (this.completeCallBack, this.unCompleteCallBack) = (completeCallBack, unCompleteCallBack);

    public void ResetInfo()
    {
        // Cleared before the texts, so that emptying the fields can't count as the loss of a whole
        // id; the callback below reports it once, even if no id was whole.
        inputState = InputFieldFlag.None;
        inputFieldL.Text = inputFieldM.Text = inputFieldR.Text = "";
        unCompleteCallBack?.Invoke();
    }

    protected override void OnCreated()
    {
        Follow(inputFieldL, InputFieldFlag.Left, inputFieldM);
        Follow(inputFieldM, InputFieldFlag.Middle, inputFieldR);
        Follow(inputFieldR, InputFieldFlag.Right, null);
    }

    void Follow(IdInputField field, InputFieldFlag flag, IdInputField? next)
    {
        field.OnInputAllId = Spread;
        field.Changed = text =>
        {
            // Only a field that is being written in hands on, so texts set by code don't move the
            // selection this way.
            if (next != null && field.IsWriting && text.Length >= PartLength)
                Control.Select(next);
            UpdateState(text, flag);
        };
    }

    /// <summary>
    /// Needs the nine signs to which IdInputField cuts the id: "123456789" becomes "123", "456" and
    /// "789".
    /// </summary>
    void Spread(string id)
    {
        (inputFieldL.Text, inputFieldM.Text, inputFieldR.Text) = (id[..PartLength], id[PartLength..^PartLength], id[^PartLength..]);
        Control.Select(null);
    }

    void UpdateState(string text, InputFieldFlag flag)
    {
        // Full means exactly three signs. If a full field changes to another full text while the
        // others are full, the complete callback runs again with the new id.
        if (text.Length == PartLength)
        {
            inputState |= flag;
            if (inputState == InputFieldFlag.All)
                completeCallBack?.Invoke(InputId);
            return;
        }
        // Has to be asked before the flag is cleared. If the middle field loses a sign, the state
        // goes from 7 to 5, and further deletions no longer call back.
        if (inputState == InputFieldFlag.All)
            unCompleteCallBack?.Invoke();
        inputState &= ~flag;
    }
}
