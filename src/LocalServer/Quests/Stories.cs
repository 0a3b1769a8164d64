namespace Hufu.LocalServer.Quests;

/// <summary>Which endings a ruler has reached, for each chapter of each life story.</summary>
internal sealed class Stories : RulerPart
{
    public Dictionary<StoryChapter, bool[]> Endings { get; } = [];
}
