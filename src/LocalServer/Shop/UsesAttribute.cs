using Hufu.Tables;

namespace Hufu.LocalServer.Shop;

/// <summary>
/// Marks the static method that implements the use of an item type. Its parameters are the ruler and an <see cref="ItemUse"/>, or a <see cref="Heroes.HeroItemUse"/> for items that are used on a hero.
/// </summary>
[AttributeUsage(AttributeTargets.Method, AllowMultiple = true)]
internal sealed class UsesAttribute(ItemType type) : MarkAttribute
{
    public ItemType Type { get; } = type;
}
