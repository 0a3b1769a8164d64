using Hufu.Tables;

namespace Hufu.LocalServer.Shop;

/// <summary>
/// Marks the static method that implements the use of an item type. Its parameters are the player and an <see cref="ItemUse"/>. For items that are
/// used on a hero, the second parameter is a <see cref="Heroes.HeroItemUse"/>.
/// </summary>
[AttributeUsage(AttributeTargets.Method, AllowMultiple = true)]
internal sealed class UsesAttribute(ItemType type) : MarkAttribute
{
    public ItemType Type { get; } = type;
}
