/*
 * Shows one hero's name, visiting state and remaining wait. Whether visits are possible at all is
 * checked before the wait, so a hero who can't be visited gets no countdown even if a wait
 * remains.
 */
using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.Ui;

namespace Hufu.Pages.Maps;

/// <summary>A hero who lives in a city. Shows whether the player can visit them now, or the time until they can.</summary>
public sealed class WorldMapCityListItemChild : Component
{
    private static readonly Color receiving = Color.Parse("FFEEC3");
    private static readonly Color away = Color.Parse("ACACAC");

    public Label Name;
    public Label Time;
    public Label Type;

    public void Show(int heroClass)
    {
        var wait = Util.GetHeroCdTime(heroClass);
        var isVisitable = Util.IsCanVisitByClass(heroClass);
        // A visitable hero with a wait of 90 is still drawn in the away color, and the countdown
        // starts from 90.
        Name.Color = Time.Color = Type.Color = isVisitable && wait <= 0 ? receiving : away;
        Name.Text = Util.sGetHeroNameByClass(heroClass);
        Time.Text = "---";
        if (!isVisitable)
            Type.Text = Util._T("LOC_UI_WORLD_MAP_LIST_ITEM_CAN_NOT_VISIT_2");
        else if (wait > 0)
            Type.Text = Util._T("LOC_UI_WORLD_MAP_LIST_ITEM_CAN_NOT_VISIT");
        else
            Type.Text = Util._T("LOC_UI_WORLD_MAP_LIST_ITEM_CAN_VISIT");
        // Stopped explicitly, because the label may still be counting from an earlier call.
        var countdown = Time.Node.GetOrAdd<CountdownLabel>();
        if (isVisitable && wait > 0)
            countdown.Start(wait);
        else
            countdown.Stop();
    }
}
