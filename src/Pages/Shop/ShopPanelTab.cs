/*
 * Marks a tab as chosen by switching its marker and name together.
 */
using Hufu.Engine;

namespace Hufu.Pages.Shop;

public sealed class ShopPanelTab : Component
{
    public Label TabName;
    public Node Selected;

    public void SetSelected(bool isSelected) => Selected.Active = TabName.OnLight = isSelected;
}
