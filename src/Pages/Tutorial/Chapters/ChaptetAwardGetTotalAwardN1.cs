namespace Hufu.Pages.Tutorial;

/// <summary>Step in which the player collects the award for the whole chapter.</summary>
public sealed class ChaptetAwardGetTotalAwardN1 : ChaptetAwardGetChpaterAwardN1;
