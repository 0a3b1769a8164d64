/*
 * Edits a working copy of the filter. Open copies the given filter into the choice, and a click on
 * an option replaces the choice and marks the buttons again. The choice leaves the panel only when
 * SetFilter sends it as an event. Closing without applying needs no undo, because the next Open
 * overwrites the choice.
 */
using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.Ui;
using Hufu.Tables;

namespace Hufu.Pages.Heroes;

/// <summary>
/// Lets the player filter heroes by stars, country and kind of soldiers. Sends the filter as an event, and the open tab applies it.
/// </summary>
public sealed class HeroListFilterUI : Component
{
    /// <summary>
    /// An option's position in its array is also the position of its button, so the third star
    /// button stands for 5. Change the array and the buttons together.
    /// </summary>
    private static readonly int[] stars = [3, 4, 5];
    private static readonly int[] forces = [5, 3, 6, 0];
    private static readonly string[] legions = ["5_4", "1_3", "0_2"];

    public UIButtonName[] StarFilters;
    public UIButtonName[] ForceFilters;
    public UIButtonName[] LegionFilters;
    public Node ClearBtn;
    public Node ApplyBtn;
    public Node Mask;
    public Node CloseBtn;

    private HeroFilter choice = HeroFilter.None;

    public void Open(HeroFilter filter)
    {
        Node.Active = true;
        for (var i = 0; i < forces.Length; i++)
            ForceFilters[i].InitName(Util._T(ForceForceTable.Instance.findById(forces[i])?.Name ?? "LOC_UI_HEROLIST_HERO_FORCE_QUN"));
        Choose(filter);
    }

    /// <summary>Closes the panel.</summary>
    /// <param name="isFilter">Whether to apply the selected options. If false, the old filter stays.</param>
    public void SetFilter(bool isFilter)
    {
        Node.Active = false;
        if (isFilter)
            MenuManager.Instance.sendEvent(Const.UIEvents.EVENT_HERO_LIST_FILTER_HERO, new MenuHelper.FilterHeroArgs(choice.Star, choice.Force, choice.Legion));
    }

    protected override void OnWake()
    {
        // Clicking the chosen option again clears it. With 4 chosen, the second button sets
        // HeroFilter.Any, and the third sets 5.
        UIButtonName.LetChoose(StarFilters, i => Choose(choice with { Star = choice.Star == stars[i] ? HeroFilter.Any : stars[i] }));
        UIButtonName.LetChoose(ForceFilters, i => Choose(choice with { Force = choice.Force == forces[i] ? HeroFilter.Any : forces[i] }));
        UIButtonName.LetChoose(LegionFilters, i => Choose(choice with { Legion = choice.Legion == legions[i] ? "" : legions[i] }));
        Events.Of(ClearBtn).Click.Set(() => Choose(HeroFilter.None));
        Events.Of(ApplyBtn).Click.Set(() => SetFilter(isFilter: true));
        Events.Of(Mask).Click.Set(() => SetFilter(isFilter: false));
        Events.Of(CloseBtn).Click.Set(() => SetFilter(isFilter: false));
    }

    private void Choose(HeroFilter filter)
    {
        choice = filter;
        // IndexOf gives -1 for a value that has no button.
        UIButtonName.MarkChosen(StarFilters, Array.IndexOf(stars, filter.Star));
        UIButtonName.MarkChosen(ForceFilters, Array.IndexOf(forces, filter.Force));
        UIButtonName.MarkChosen(LegionFilters, Array.IndexOf(legions, filter.Legion));
    }
}
