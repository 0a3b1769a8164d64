/*
 * Turns the state and subtype of an adventure into emblems, coloured state texts and button texts.
 * The list entry and the briefing both take the emblem from here, so they show the same one, and
 * the rows of task conditions borrow Colored for their verdicts.
 */
using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.State;
using Adventure = Hufu.Game.State.AdvantureDataNew.EventData;

namespace Hufu.Pages.Adventures;

/// <summary>Provides the images and texts with which the pages show an adventure.</summary>
internal static class AdventureLook
{
    /// <summary>
    /// The number of the subtype is part of the asset's name, so a subtype with the value 3 needs a
    /// texture named ItemBg_3. Renumbering the enum would change the pictures.
    /// </summary>
    public static Texture? Emblem(Adventure adventure) => ResourceManager.getTexture($"{Const.ResourcePath.ADV_EVENT}ItemBg_{(int)adventure.BaseData.SubType}");

    /// <summary>
    /// The governed case of DOING must stay above the plain one, which would otherwise catch it.
    /// States without a case of their own get the text for OCCURS.
    /// </summary>
    public static string GetEvtStste(Adventure adventure) => adventure.Status switch
    {
        NewAdvEventState.NOT_INVESTIGATED => Colored("[FFFFFF]", "LOC_UI_FONR_SANS_ADV_STATE_NOT_INVESTIGATED"),
        NewAdvEventState.DOING when adventure.IsGoverned => Colored("[FF9141]", "LOC_UI_FONR_SANS_ADV_STATE_DOING_1"),
        NewAdvEventState.DOING => Colored("[FFFFFF]", "LOC_UI_FONR_SANS_ADV_STATE_DOING"),
        NewAdvEventState.FINISHED => Colored("[FFD141]", "LOC_UI_HOTFIX_BIOHEROITEMUI_HAS_FINISHED"),
        NewAdvEventState.EXPIRED => Colored("[ACACAC]", "LOC_UI_FONR_SANS_ADV_STATE_EXPIRED"),
        _ => Colored(Verdict.Good, "LOC_UI_FONR_SANS_ADV_STATE_OCCURS"),
    };

    public static string GetGoToName(NewAdvEventState state) => Util._T(state switch
    {
        NewAdvEventState.FINISHED => "LOC_UI_FONT_SANS_QUEST_CARD_RECEIVE_AWARD",
        NewAdvEventState.EXPIRED => "LOC_UI_FONT_SANS_QUEST_PUT_OUT_GIVE_UP",
        _ => "LOC_UI_FONT_SANS_QUEST_CARD_GO_TO",
    });

    /// <summary>
    /// The mark opens a colour and [-] ends it, so text added behind the result isn't coloured too.
    /// </summary>
    public static string Colored(string mark, string key) => $"{mark}{Util._T(key)}[-]";
}
