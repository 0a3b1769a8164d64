/*
 * Empties the item grid, asks the server for the city's stores and shows one row for each item in
 * the reply.
 */
using Hufu.Engine;
using Hufu.Game.Ui;
using NetMsg;

namespace Hufu.Pages.City;

/// <summary>The tab with the items in a city's stores.</summary>
public sealed class CityInfoItemInfo : Component
{
    public Grid ItemGrid;
    public CityInfoSpecialty Item;
    public Node Nothing;

    private readonly List<CityInfoSpecialty> items = [];

    public void Init(int cityId)
    {
        items.ShowCopies(0, Item, ItemGrid);
        // The notice for empty stores waits for the reply, since before that the contents are
        // unknown.
        Nothing.Active = false;
        this.Ask(MessageId.ReqCityItem, new ReqCityItem { CityId = (uint)cityId }, (CityItemAck reply) =>
        {
            Nothing.Active = reply.CityItem.Count == 0;
            items.ShowCopies(reply.CityItem, Item, ItemGrid, static (row, item) => row.Init((int)item.ItemId, item.ItemNum));
        });
    }
}
