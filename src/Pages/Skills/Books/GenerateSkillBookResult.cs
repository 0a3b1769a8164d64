using Hufu.Engine;
using Hufu.Game.Ui;
using Hufu.Tables;

namespace Hufu.Pages.Skills;

/// <summary>A book that the hero may write.</summary>
public sealed class GenerateSkillBookResult : Component
{
    public PropItemBox Item;

    /// <summary>Marks a book that the hero will certainly write.</summary>
    public Node GetNode;

    public void Init(ItemPropData book, bool isCertain)
    {
        Item.InitAward(AwardItemType.ITEM, 0, book.ID, isOpenGetWay: false);
        GetNode.Active = isCertain;
    }
}
