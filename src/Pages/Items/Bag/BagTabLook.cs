namespace Hufu.Pages.Items;

/// <summary>What a tab of the bag shows beside its things, or in their place.</summary>
/// <param name="Mark">The sprite that stands for such things.</param>
/// <param name="Place">The painting of where they are found.</param>
/// <param name="WhatComes">Says what will lie here, for as long as it is empty.</param>
/// <param name="Lack">Says that there is nothing.</param>
internal sealed record BagTabLook(string Mark, string Place, string WhatComes, string Lack = "LOC_BAG_EMPTY");
