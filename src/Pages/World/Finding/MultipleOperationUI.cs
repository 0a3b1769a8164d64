/*
 * Each opening sorts the tapped objects by the number they came with, lowest first, and gives each
 * one a button with a name from NameOf. A tap on a button closes the page and hands the object to
 * WorldClickOperationManager.
 */
using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.State;
using Hufu.Game.Ui;
using Hufu.Game.World;
using Hufu.Tables;
using static Hufu.Game.World.WorldMonster;

namespace Hufu.Pages.World;

/// <summary>Lets the player choose one object when a tap on the map has hit several.</summary>
public sealed class MultipleOperationUI : PopupPage
{
    public Node ColliderObject;
    public Button CloseButton;
    public Grid Choices;
    public Button[] Choice;

    protected override void _init_() => LeaveBy(ColliderObject, CloseButton.Node);

    protected override void _prepare_()
    {
        var things = ((Dictionary<object, int>)InitialData!).OrderBy(static thing => thing.Value).Select(static thing => thing.Key).ToList();
        foreach (var (place, button) in Choice.Index())
        {
            // Spare buttons are hidden. With three things and five buttons, places 3 and 4
            // disappear; things beyond the last button get none, so those with the highest numbers
            // drop out.
            button.Node.Active = place < things.Count;
            if (things.ElementAtOrDefault(place) is not { } thing)
                continue;
            button.Text = NameOf(thing);
            button.Click.Set(() =>
            {
                Leave();
                WorldClickOperationManager.Choose(thing);
            });
        }

        Choices.Reposition();
    }

    /// <summary>
    /// The order of the cases matters: the two special monster types must stand before the general
    /// WorldMonster case, which takes its text from Errand. A resource point is matched by id and
    /// ownership, because own and shared points come from separate dictionaries.
    /// </summary>
    private static string NameOf(object thing) => thing switch
    {
        LocalCityData { BaseCityData: { } row } => Util._T(row.LocName),
        WorldResource point => Util.GetResourceNameByType(
            ListedResource.All(ResourceType.RESOURCE_ALL).Find(listed => listed.Uid == point.ResourceId && listed.IsOwn == point.IsPlayerResource)?.Kind ?? 0),
        WorldMonster { Type: MonsterType.RESOURCE_MONSTER } band => Player.GetResourceMonsterData(band.DataUID)?.Title ?? "",
        WorldMonster { Type: MonsterType.BARBARIANS_MONSTER } legion => WorldData.Instance.GetBarbariansMonsterByPoint(legion.DataUID)?.Title ?? "",
        WorldMonster monster => Errand.To(monster).Reason,
        _ => "",
    };
}
