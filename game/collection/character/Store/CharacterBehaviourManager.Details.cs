namespace Tessaron.Character;

using System.Numerics;
using Tessaron.Character.CharacterDetail;
using Tessaron.Character.CharacterDetailLite;
using Tessaron.Data;
using Tessaron.Engine;
using Tessaron.MainMenu;
using Define = Tessaron.Define.Define;

// The sheets of heroes, each made when it is opened for the first time.
public sealed partial class CharacterBehaviourManager
{
    [Field] CharacterDetailManager characterDetailManagerPfb;
    [Field] CharacterDetailLiteManager characterDetailLiteManagerPfb;
    [Field] TechnicalAttackDetailDialog technicalAttackDetailDialogPfb;

    CharacterDetailManager? characterDetailManager;
    CharacterDetailLiteManager? characterDetailLiteManager;

    /// <summary>Opens the sheet on which a hero whom the player has is raised.</summary>
    public void OnOpenDetails(UserCharacterData? user, CharacterData master, Action? closeCallback)
    {
        if (!characterDetailManager.IsAlive())
        {
            characterDetailManager = characterDetailManagerPfb.Copy(CommonBehaviourManager.I.CanvasFront);
            CharacterDetailSingleManager.I.Init(skillDataDic, technicalDataDic);
        }
        characterDetailManager.OpenAndSetData(user, master, charaWeaponDic[master.Id], closeCallback);
    }

    /// <summary>Opens a sheet to look at, with values of anybody.</summary>
    public void OnOpenDetails(int lv, int limit, int upCountHp, int upCountAttack, int upCountLuck, List<bool> openMagicSkills, List<bool> openTechnicalAttacks, CharacterData master, Action? closeCallback) =>
        GetLiteSheet().OpenAndSetData(lv, limit, upCountHp, upCountAttack, upCountLuck, openMagicSkills, openTechnicalAttacks, master, charaWeaponDic[master.Id], closeCallback);

    /// <summary>Opens a sheet to look at: what the hero can become.</summary>
    public void OnOpenDetails(CharacterData master, Action? closeCallback)
    {
        int limit = CheckCharaIsHave(master.Id) ? GetUserCharaData(master.Id).OverLimitCount : 0;
        GetLiteSheet().OpenAndSetDataLvMax(
            limit, 0, 0, 0, [.. Enumerable.Repeat(true, Define.CharacterMagicSkillsMaxCount)],
            [.. Enumerable.Repeat(true, Define.CharacterTechnicalAttacksMaxCount)], master, charaWeaponDic[master.Id], closeCallback);
    }

    /// <summary>Explains a knack beside the place in the world that was tapped.</summary>
    public void OpenTechnicalAttackDetailDialog(TechnicalAttackData data, Vector2 position, bool isResources = false)
    {
        var dialog = technicalAttackDetailDialogPfb.Copy(CommonBehaviourManager.I.CanvasFront);
        dialog.SetDataAndOpenDialog(data, position, isResources);
        dialog.SetCloseAction(dialog.Object.Destroy);
    }

    CharacterDetailLiteManager GetLiteSheet()
    {
        if (!characterDetailLiteManager.IsAlive())
        {
            characterDetailLiteManager = characterDetailLiteManagerPfb.Copy(CommonBehaviourManager.I.CanvasSecond);
            characterDetailLiteManager.Init(skillDataDic, technicalDataDic);
        }
        return characterDetailLiteManager;
    }
}
