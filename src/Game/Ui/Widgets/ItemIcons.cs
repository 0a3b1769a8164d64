using System.Runtime.CompilerServices;
using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Tables;

namespace Hufu.Game.Ui;

/// <summary>Provides the icons of items for long lists. An icon is loaded when it is first needed.</summary>
public static class ItemIcons
{
    private static readonly ConditionalWeakTable<ItemPropData, Texture?> known = [];

    public static Texture? Of(ItemPropData item) => known.GetValue(item, static row => ResourceManager.getItemIcon((uint)row.ID));
}
