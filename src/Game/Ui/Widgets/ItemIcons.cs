using System.Runtime.CompilerServices;
using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Tables;

namespace Hufu.Game.Ui;

/// <summary>The icons of items for long lists: there at once, and without garbage from the second time on. They go with their rows.</summary>
public static class ItemIcons
{
    private static readonly ConditionalWeakTable<ItemPropData, Texture?> known = [];

    public static Texture? Of(ItemPropData item) => known.GetValue(item, static row => ResourceManager.getItemIcon((uint)row.ID));
}
