namespace Hufu.Pages.Tutorial;

/// <summary>The player takes the award of the whole chapter.</summary>
public sealed class ChaptetAwardGetTotalAwardN1 : ChaptetAwardGetChpaterAwardN1;
