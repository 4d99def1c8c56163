/*
 * Takes an id in three fields of three characters each and lets it be sent only when all three are
 * whole. Each field reports its changes to UpdateInputState, which keeps one bit for each part and
 * enables the button from them. InputAllId fills all fields in one go. Opening clears everything,
 * so no id is carried over from the last time.
 */
namespace Tessaron.Cooperation;

using Tessaron.Engine;
using Tessaron.Util;

/// <summary>Asks for the id that another game shows its player.</summary>
public sealed class CooperationInputDialog : CommonDialog
{
    [Flags]
    public enum InputFieldFlag { None = 0, Left = 1, Middle = 2, Right = 4, All = 7 }

    public const int UserIdJudgeCount = 3;

    [Field] CooperationInputField inputFieldLeft, inputFieldCenter, inputFieldRight;
    [Field] Label body;
    [Field] CommonButton btnSendRequest, btnCancel;

    /// <summary>The parts that are whole.</summary>
    InputFieldFlag inputState;

    Action<bool>? action;

    /// <summary>
    /// Holds nine characters once the send button is enabled, and may be shorter before that.
    /// </summary>
    public string InputId => inputFieldLeft.Text + inputFieldCenter.Text + inputFieldRight.Text;

    CooperationInputField[] Fields => [inputFieldLeft, inputFieldCenter, inputFieldRight];

    /// <param name="action">Hears when the dialog opens, and when it has closed.</param>
    public void Init(Action<bool>? action) => this.action = action;

    public void SetText(string text) => body.Text = text;

    /// <param name="callback">Gets the id. The dialog stays open.</param>
    public void SetSendRequestButton(Action<string>? callback) => btnSendRequest.SetClick(() => callback?.Invoke(InputId));

    public override void OpenDialog()
    {
        foreach (var field in Fields)
            field.SetQuietly("");
        inputState = InputFieldFlag.None;
        btnSendRequest.IsEnable = false;
        action?.Invoke(true);
        base.OpenDialog();
    }

    /// <summary>
    /// The close callback is wrapped for this one closing: it puts the usual one back first, or the
    /// next closing would wrap the wrapper and tell the action twice.
    /// </summary>
    public override void CloseDialog()
    {
        if (action != null)
        {
            var usual = closeCallback;
            SetCloseAction(() =>
            {
                SetCloseAction(usual);
                usual?.Invoke();
                action(false);
            });
        }
        base.CloseDialog();
    }

    /// <summary>Spreads it over the three fields.</summary>
    public void InputAllId(string id)
    {
        // Needs at least nine characters, as Substring throws on fewer; 123456789 becomes 123, 456
        // and 789, and anything after the ninth is ignored.
        for (int i = 0; i < Fields.Length; i++)
            Fields[i].SetQuietly(id.Substring(i * UserIdJudgeCount, UserIdJudgeCount));
        Control.Select(null);
        // One call sets all three bits, since every field has just been given a part of full
        // length.
        UpdateInputState(inputFieldRight.Text, InputFieldFlag.All);
    }

    public void UpdateInputState(string inputText, InputFieldFlag flag)
    {
        // With left and middle whole the state is 3, and the right part makes it 7. If the middle
        // one then loses a character, 7 & ~2 leaves 5 and the button is disabled.
        if (inputText.Length == UserIdJudgeCount)
            inputState |= flag;
        else
            inputState &= ~flag;
        btnSendRequest.IsEnable = inputState == InputFieldFlag.All;
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        Follow(inputFieldLeft, InputFieldFlag.Left, inputFieldCenter);
        Follow(inputFieldCenter, InputFieldFlag.Middle, inputFieldRight);
        Follow(inputFieldRight, InputFieldFlag.Right, null);
        btnCancel.SetClick(CloseDialog);
    }

    /// <summary>A whole part hands on to the next one.</summary>
    void Follow(CooperationInputField field, InputFieldFlag flag, CooperationInputField? next)
    {
        field.OnInputAllId = InputAllId;
        field.Changed = text =>
        {
            // Focus moves on only from the field that is being written in. After the last one next
            // is null, which leaves no field selected.
            if (field.IsWriting && text.Length >= UserIdJudgeCount)
                Control.Select(next);
            UpdateInputState(field.Text, flag);
        };
    }
}
