using Hufu.Tables;

namespace Hufu.Pages.Stories;

/// <summary>Turns the rows of a chapter into steps that can be played.</summary>
public class BioActionFactory
{
    /// <param name="ui">The page that tells the story.</param>
    /// <param name="heroClassId">Whose story it is.</param>
    /// <param name="actionData">The row.</param>
    /// <param name="callback">Called when the player skips a conversation.</param>
    /// <returns>Null for the end of a chapter.</returns>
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

    /// <summary>The server knows the enemies of the step.</summary>
    protected virtual StoryAction createBattleAction(BioHeroStoryUI ui, int enemyID) => new ActionBattle(ui);

    /// <summary>The server knows the opponent of the step.</summary>
    protected virtual StoryAction createBattleVSAction(BioHeroStoryUI ui, int heroClassID, int opponentID) => new ActionBattleVS(ui, heroClassID);
}
