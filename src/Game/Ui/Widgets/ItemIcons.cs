using System.Runtime.CompilerServices;
using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Tables;

namespace Hufu.Game.Ui;

/// <summary>
/// Provides item icons for long lists. They are available immediately, and from the second time on without allocating memory. An icon is released
/// together with its table row.
/// </summary>
public static class ItemIcons
{
    private static readonly ConditionalWeakTable<ItemPropData, Texture?> known = [];

    public static Texture? Of(ItemPropData item) => known.GetValue(item, static row => ResourceManager.getItemIcon((uint)row.ID));
}
