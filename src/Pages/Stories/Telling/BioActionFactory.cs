using Hufu.Tables;

namespace Hufu.Pages.Stories;

/// <summary>Creates the playable steps for the table rows of a chapter.</summary>
public class BioActionFactory
{
    /// <summary>Creates a step.</summary>
    /// <param name="heroClassId">Id of the hero or country whose story is played.</param>
    /// <param name="actionData">Table row of the step.</param>
    /// <param name="callback">Called if the player skips a conversation.</param>
    /// <returns>The step, or null for the end of a chapter.</returns>
    public StoryAction? create(BioHeroStoryUI ui, int heroClassId, BiographyStepsData actionData, Action? callback = null) => actionData.Action switch
    {
        ActionType.DIALOG => new ActionDialog(actionData.DialogID, callback, ui.Pic.StepAside),
        ActionType.BATTLE_VS => createBattleVSAction(ui, heroClassId, actionData.BattleVSHeroID),
        ActionType.BATTLE => createBattleAction(ui, actionData.BattleEnemyID),
        ActionType.SCENE => new ActionChangeEnvironment(ui, actionData.Scene),
        ActionType.CLOUD_IN => new ActionCloudIn(),
        ActionType.CLOUD_OUT => new ActionCloudOut(),
        ActionType.SHOW_PIC => new BioActionShowPic(ui, actionData.Pic, actionData.PicRatio, actionData.PicSize, actionData.PicDuration),
        ActionType.HIDE_PIC => new BioActionHidePic(ui),
        _ => null,
    };

    /// <summary>Creates the step for a battle. The enemy's id isn't needed here, because the server knows which enemy belongs to each step.</summary>
    protected virtual StoryAction createBattleAction(BioHeroStoryUI ui, int enemyID) => new ActionBattle(ui);

    /// <summary>Creates the step for a duel.</summary>
    /// <param name="opponentID">Only used by <see cref="FakeBioActionFactory"/>, which shows the id to testers. In a real duel, the server chooses
    /// the opponent.</param>
    protected virtual StoryAction createBattleVSAction(BioHeroStoryUI ui, int heroClassID, int opponentID) => new ActionBattleVS(ui, heroClassID);
}
