namespace Hufu.Pages.Items;

/// <summary>Pictures and texts that a tab of the bag shows beside its items or instead of them.</summary>
/// <param name="Mark">Sprite that represents this kind of item.</param>
/// <param name="Place">Painting of the place where these items are found.</param>
/// <param name="WhatComes">Key of the text that says which items will be kept here. Shown while the tab is empty.</param>
/// <param name="Lack">Key of the text that says that the tab is empty.</param>
internal sealed record BagTabLook(string Mark, string Place, string WhatComes, string Lack = "LOC_BAG_EMPTY");
