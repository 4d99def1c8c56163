/*
 * Ties five switches to stored flags and to the local notifications that belong to them.
 * BindNotices sets each switch to its saved state. A change stores the flag first and then plans
 * or deletes the notification, so that both follow the switch. The handlers differ in who does the
 * planning: UserCommon for stamina, Ad for gems, gold and gacha, PunitiveForceRecords for the
 * punitive force.
 */
namespace Tessaron.Option;

using Tessaron.Data;
using Tessaron.Engine;
using Tessaron.MainMenu;
using Tessaron.Util;

// Of what the player wants to be reminded. What is switched off also cancels what was planned.
public sealed partial class OptionManager
{
    [Field] CommonButton noticeDisplayButton;
    [Field] CommonDialog noticeDisplayDialog;
    [Field] SliderButton staminaNoticeButton, gemNoticeButton, goldNoticeButton, gachaNoticeButton, punitiveNoticeButton;

    void BindNotices()
    {
        noticeDisplayButton.SetClick(OnClickNoticeDisplayButton);
        // A further kind of notice needs its own flag, its own handler and a line here.
        Bind(staminaNoticeButton, DataStore.UserFlag.GetPushStaminaMax(), OnStaminaChange);
        Bind(gemNoticeButton, DataStore.UserFlag.GetPushFreeGem(), OnFreeGemChange);
        Bind(goldNoticeButton, DataStore.UserFlag.GetPushFreeGold(), OnFreeGoldChange);
        Bind(gachaNoticeButton, DataStore.UserFlag.GetPushFreeGacha(), OnFreeGachaChange);
        Bind(punitiveNoticeButton, DataStore.UserFlag.GetPushPunitiveComplete(), OnPunitiveCompleteChange);

        static void Bind(SliderButton button, bool isOn, Action<bool> changed)
        {
            // The saved state is set before the handler is attached, so that merely opening the
            // settings doesn't plan or cancel anything.
            button.Initialize(isOn);
            button.OnChanged(changed);
        }
    }

    void OnClickNoticeDisplayButton() => noticeDisplayDialog.OpenDialog();

    static void OnStaminaChange(bool isOn)
    {
        DataStore.UserFlag.SetPushStaminaMax(isOn);
        if (isOn)
            Director.I.UserCommon.SetPushStaminaMax();
        else
            Director.I.UserCommon.DeleteStaminaMax();
    }

    static void OnFreeGemChange(bool isOn)
    {
        DataStore.UserFlag.SetPushFreeGem(isOn);
        if (isOn)
            Director.I.Ad.SetPushGetFreeGem();
        else
            Director.I.Ad.DeletePushGetFreeGem();
    }

    static void OnFreeGoldChange(bool isOn)
    {
        DataStore.UserFlag.SetPushFreeGold(isOn);
        if (isOn)
            Director.I.Ad.SetPushGetFreeGold();
        else
            Director.I.Ad.DeletePushGetFreeGold();
    }

    static void OnFreeGachaChange(bool isOn)
    {
        DataStore.UserFlag.SetPushFreeGacha(isOn);
        if (isOn)
            Director.I.Ad.SetPushGetFreeGacha();
        else
            Director.I.Ad.DeletePushGetFreeGacha();
    }

    static void OnPunitiveCompleteChange(bool isOn)
    {
        DataStore.UserFlag.SetPushPunitiveComplete(isOn);
        // Planning goes through the records, but cancelling goes by the type of notice, so no
        // single record has to be looked up.
        if (isOn)
            PunitiveForceRecords.ScheduleNotices();
        else
            Director.I.Notice.DeleteTypeLocalNotification(NoticeType.PunitiveComplete);
    }
}
