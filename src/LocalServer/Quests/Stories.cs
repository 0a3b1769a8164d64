using Hufu.LocalServer.Account;
using Hufu.LocalServer.Battle;
using Hufu.LocalServer.Duels;
using Hufu.LocalServer.Heroes;
using Hufu.Tables;
using Shareproto;

namespace Hufu.LocalServer.Quests;

/// <summary>A player's progress in the life stories of heroes and countries, and the state of the chapter that is currently played.</summary>
internal sealed class Stories : RulerPart, IPushed<Stories>
{
    /// <summary>
    /// Results of the fights in the current chapter. The key is the number of the story step that contains the fight. The value is true if the player
    /// has won.
    /// </summary>
    private readonly Dictionary<int, bool> victories = [];

    /// <summary>
    /// The fight results that have already given the player an award. Each result gives an award only once, even if the player repeats the chapter.
    /// </summary>
    private readonly HashSet<StoryFight> paid = [];

    private StoryChapter told;

    /// <summary>Number of the story step that contains the latest battle.</summary>
    private int battlefield;

    /// <summary>For each chapter that the player has unlocked or begun: which of its endings the player has seen.</summary>
    public Dictionary<StoryChapter, bool[]> Endings { get; } = [];

    public void Begin(StoryChapter chapter)
    {
        Reach(chapter);
        victories.Clear();
        told = chapter;
    }

    public Encounter Meet(BiographyStepsData battle)
    {
        battlefield = battle.Step;
        return Player.Get<Battles>().Open(BattleSource.Biography, 0, battle.BattleEnemyID);
    }

    /// <summary>
    /// Returns whether the player gets an award for the result of a fight, and marks this award as given. The player gets an award for the first
    /// victory. They also get one for the first defeat, but not if they have already won the fight.
    /// </summary>
    public bool Pays(int step, bool isWin)
    {
        var fight = new StoryFight(told.IsHero, told.Story, told.Chapter, step, isWin);
        return !paid.Contains(fight with { IsWin = true }) && paid.Add(fight);
    }

    /// <summary>
    /// Returns whether the player can reach a step of the current chapter. This depends on which of the chapter's fights they have won or lost so
    /// far.
    /// </summary>
    public bool LeadsTo(StoryChapter chapter, int step)
    {
        var steps = StepsOf(chapter).ToLookup(row => row.Step);
        var ahead = new Stack<int>([StoryChapter.FirstStep]);
        var seen = new HashSet<int>();
        while (chapter == told && ahead.TryPop(out var next))
        {
            if (next == step)
                return true;
            if (steps[next].FirstOrDefault() is { } row && seen.Add(next))
                Follow(row).ForEach(ahead.Push);
        }
        return false;
    }

    public bool HasSeen(StoryChapter chapter, int ending) => Endings.TryGetValue(chapter, out var endings) && ending < endings.Length && endings[ending];

    /// <summary>Marks an ending as seen. Returns true if it is new.</summary>
    public bool MarkSeen(StoryChapter chapter, int ending)
    {
        Reach(chapter);
        if (HasSeen(chapter, ending))
            return false;
        Endings[chapter][ending] = true;
        OpenChapters();
        return true;
    }

    public void Push(Stories before)
    {
        var changed = Endings.Where(chapter => !before.Endings.TryGetValue(chapter.Key, out var endings) || !endings.SequenceEqual(chapter.Value)).ToLookup(chapter => chapter.Key.IsHero);
        if (changed.Contains(true))
            Player.Push(MessageId.ReqBioHeroInfo, new BioHeroInfoAck { Info = { Show(changed[true]) } });
        if (changed.Contains(false))
            Player.Push(MessageId.ReqBioCountryInfo, new BioCountryInfoAck { Info = { Show(changed[false]) } });
    }

    public static IEnumerable<BioData> Show(IEnumerable<KeyValuePair<StoryChapter, bool[]>> chapters) => chapters.GroupBy(chapter => chapter.Key.Story).Select(story => new BioData
    {
        Id = story.Key,
        ChapterData = { story.Select(chapter => new BioChapterData { Id = chapter.Key.Chapter, BranchesComplete = { chapter.Value } }) },
    });

    public List<BiographyStepsData> StepsOf(StoryChapter chapter) =>
        BiographyStepsCustom.findByIdAndChapter(Realm.Tables.Get<BiographyStepsTable>(), (int)chapter.Story, (int)chapter.Chapter);

    [Hears]
    private static void OpenChapters(Player player, Entering news) => player.Get<Stories>().OpenChapters();

    [Hears]
    private static void OpenChapters(Player player, HeroGrown news) => player.Get<Stories>().OpenChapters();

    [Hears]
    private static void OpenChapters(Player player, FriendshipGrew news) => player.Get<Stories>().OpenChapters();

    [Hears]
    private static void Note(Player player, BattleEnded news)
    {
        if (news.Battle.Source != BattleSource.Biography)
            return;
        var stories = player.Get<Stories>();
        stories.victories[stories.battlefield] = news.IsWin;
        if (stories.told != default && !stories.Pays(stories.battlefield, news.IsWin))
            news.Award.Items.Clear();
    }

    [Hears]
    private static void Note(Player player, DuelEnded news)
    {
        if ((VSType)news.Request.Type == VSType.BIOGRAPHY)
            player.Get<Stories>().victories[(int)news.Request.Id] = news.IsWin;
    }

    private void Reach(StoryChapter chapter)
    {
        var count = StepsOf(chapter).Where(row => row.Action == ActionType.COMPLETE).Max(row => row.CompleteStatus + 1 as int?) ?? 0;
        var endings = Endings.GetValueOrDefault(chapter) ?? [];
        if (endings.Length < count)
            Array.Resize(ref endings, count);
        Endings[chapter] = endings;
    }

    /// <summary>Unlocks the chapters of all heroes' stories whose conditions the player now meets. Unlocked chapters stay available.</summary>
    private void OpenChapters()
    {
        foreach (var row in Realm.Tables.Get<BiographyHeroChapterTable>())
        {
            var chapter = new StoryChapter(IsHero: true, (uint)row.HeroID, (uint)row.ChapterID);
            if (row.InUse && !Endings.ContainsKey(chapter) && StoryAnswers.IsOpen(Player, row))
                Reach(chapter);
        }
    }

    private List<int> Follow(BiographyStepsData row)
    {
        if (row.Action is not (ActionType.BATTLE or ActionType.BATTLE_VS))
            return [.. row.NextStep.Take(1)];
        if (!victories.TryGetValue(row.Step, out var isWon))
            return [];
        return [.. row.NextStep.Skip(isWon ? 0 : 1).Take(1)];
    }
}
