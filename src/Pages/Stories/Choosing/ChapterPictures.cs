using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Tables;

namespace Hufu.Pages.Stories;

/// <summary>What stands for a chapter that is not being told: the moment that it paints, or else the place where it begins.</summary>
internal static class ChapterPictures
{
    /// <param name="story">A country or a class of heroes.</param>
    public static Texture? Of(int story, int chapter)
    {
        var steps = BiographyStepsTable.Instance.findByIdAndChapter(story, chapter);
        var moment = steps.Find(static step => StoryPicture.IsScene(step.Pic));
        if (moment != null)
            return StoryPicture.SceneOf(moment.Pic);
        var beginning = steps.Find(static step => step.Scene != 0);
        return beginning == null ? null : ResourceManager.getPaintBackground(beginning.Scene);
    }
}
