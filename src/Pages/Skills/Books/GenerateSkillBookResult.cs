using Hufu.Engine;
using Hufu.Game.Ui;
using Hufu.Tables;

namespace Hufu.Pages.Skills;

/// <summary>Shows a skill book that the hero can write with the selected blank books.</summary>
public sealed class GenerateSkillBookResult : Component
{
    public PropItemBox Item;

    /// <summary>Shown if the hero is sure to succeed in writing this book.</summary>
    public Node GetNode;

    public void Init(ItemPropData book, bool isCertain)
    {
        Item.InitAward(AwardItemType.ITEM, 0, book.ID, isOpenGetWay: false);
        GetNode.Active = isCertain;
    }
}
