namespace Hufu.Pages.Stories;

/// <summary>For testing: replaces each fight with a question about its result, so that a story can be played without fighting.</summary>
public sealed class FakeBioActionFactory : BioActionFactory
{
    protected override StoryAction createBattleAction(BioHeroStoryUI ui, int enemyID) => new FakeBranchAction($"Battle ({enemyID}), win or lose?");

    protected override StoryAction createBattleVSAction(BioHeroStoryUI ui, int heroClassID, int opponentID) =>
        new FakeBranchAction($"Battle VS ({heroClassID} VS {opponentID}), win or lose?");
}
