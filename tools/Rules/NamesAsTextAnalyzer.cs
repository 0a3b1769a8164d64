using System.Collections.Immutable;
using Microsoft.CodeAnalysis;
using Microsoft.CodeAnalysis.CSharp;
using Microsoft.CodeAnalysis.CSharp.Syntax;
using Microsoft.CodeAnalysis.Diagnostics;

namespace Hufu.Rules;

/// <summary>
/// Reports string literals that are the name of a page, an event or a tutorial target. Code must use the constants for these names, so that all uses
/// can be found.
/// </summary>
[DiagnosticAnalyzer(LanguageNames.CSharp)]
public sealed class NamesAsTextAnalyzer : DiagnosticAnalyzer
{
    private const string Constants = "Hufu.Game.Core.Const";
    private const string MissingPage = "none yet: write it into Const.Menu";
    private const string MissingEvent = "none yet: write it into Const.UIEvents";
    private static readonly string[] vocabularies = ["Menu", "NewActivityMenu", "TutorialGuide", "TutorialChapter", "UIEvents"];

    private static readonly DiagnosticDescriptor rule = new(
        "HUFU002", "A name stands as text", "\"{0}\" wants its constant: {1}", "Names", DiagnosticSeverity.Warning, isEnabledByDefault: true);

    public override ImmutableArray<DiagnosticDescriptor> SupportedDiagnostics { get; } = [rule];

    public override void Initialize(AnalysisContext context)
    {
        context.ConfigureGeneratedCodeAnalysis(GeneratedCodeAnalysisFlags.None);
        context.EnableConcurrentExecution();
        context.RegisterCompilationStartAction(static start =>
        {
            var names = NamesOf(start.Compilation);
            if (names.Count > 0)
                start.RegisterSyntaxNodeAction(node => Look(node, names), SyntaxKind.StringLiteralExpression);
        });
    }

    private static Dictionary<string, string> NamesOf(Compilation compilation)
    {
        var names = new Dictionary<string, string>();
        foreach (var vocabulary in vocabularies)
        {
            foreach (var member in compilation.GetTypeByMetadataName($"{Constants}+{vocabulary}")?.GetMembers() ?? [])
            {
                if (member is IFieldSymbol { IsConst: true, ConstantValue: string { Length: > 0 } text } && !names.ContainsKey(text))
                    names.Add(text, $"Const.{vocabulary}.{member.Name}");
            }
        }

        return names;
    }

    private static void Look(SyntaxNodeAnalysisContext context, Dictionary<string, string> names)
    {
        var text = ((LiteralExpressionSyntax)context.Node).Token.ValueText;
        var constant = names.TryGetValue(text, out var known) ? known : MissingNameOf(text);
        if (constant != null && !IsDeclaration(context.ContainingSymbol, isNewEvent: constant == MissingEvent))
            context.ReportDiagnostic(Diagnostic.Create(rule, context.Node.GetLocation(), text, constant));
    }

    private static string? MissingNameOf(string text)
    {
        if (IsPage(text))
            return MissingPage;
        return text.Length > 3 && text.StartsWith("on_", StringComparison.Ordinal) ? MissingEvent : null;
    }

    private static bool IsDeclaration(ISymbol? place, bool isNewEvent)
    {
        if (place is not IFieldSymbol { IsConst: true } constant)
            return false;

        // The class Const may declare constants for the names of pages, events and tutorial targets. Other classes may only declare a constant for
        // the name of an event, and only if Const has no constant for this name.
        return isNewEvent || constant.ContainingType.ContainingType?.Name == "Const";
    }

    private static bool IsPage(string text) => text.Length > 5 && text.StartsWith("Page", StringComparison.Ordinal) && char.IsUpper(text[4]) && text.All(char.IsLetterOrDigit);
}
