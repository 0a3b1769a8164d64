using Hufu.Tables;

namespace Hufu.LocalServer.Shop;

/// <summary>
/// Marks the static method that says what using a kind of item does. It takes the ruler and an <see cref="ItemUse"/>, or a
/// <see cref="Heroes.HeroItemUse"/> for items that are used on a hero.
/// </summary>
[AttributeUsage(AttributeTargets.Method, AllowMultiple = true)]
internal sealed class UsesAttribute(ItemType type) : MarkAttribute
{
    public ItemType Type { get; } = type;
}
