/*
 * Generates code from each additional file whose path ends with tables.tsv. CatalogueReader parses
 * the text, then the writers produce one source for the enumerations, one for the list and one for
 * each table. A file leads either to errors or to code, not to both.
 */
using System.Text;
using Microsoft.CodeAnalysis;
using Microsoft.CodeAnalysis.Text;

namespace Hufu.TableGenerator;

/// <summary>Generates the C# code for all design tables from the file tables.tsv of a project.</summary>
[Generator(LanguageNames.CSharp)]
public sealed class DesignTableGenerator : IIncrementalGenerator
{
    private const string CatalogueName = "tables.tsv";

    private static readonly DiagnosticDescriptor badLine = new(
        "HUFU001", "Bad line in the catalogue of design tables", "{0}", "Tables", DiagnosticSeverity.Error, isEnabledByDefault: true);

    public void Initialize(IncrementalGeneratorInitializationContext context)
    {
        var catalogues = context.AdditionalTextsProvider
            .Where(static file => file.Path.EndsWith(CatalogueName, StringComparison.Ordinal));
        context.RegisterSourceOutput(catalogues, static (output, file) =>
        {
            if (file.GetText(output.CancellationToken) is { } text)
                Write(output, file.Path, text);
        });
    }

    private static void Write(SourceProductionContext output, string path, SourceText text)
    {
        var catalogue = CatalogueReader.Read(text);
        foreach (var fault in catalogue.Faults)
            output.ReportDiagnostic(Diagnostic.Create(badLine, LocationOf(path, text, fault.Line), fault.Message));
        // With faults the catalogue can be incomplete: bad finders are missing and unreadable
        // numbers are 0.
        if (catalogue.Faults.Count > 0)
            return;

        Add(output, "Enums", CatalogueWriter.WriteEnums(catalogue));
        Add(output, "DesignTables", CatalogueWriter.WriteList(catalogue));
        foreach (var table in catalogue.Tables)
            Add(output, table.Name, TableWriter.Write(table));
    }

    /// <summary>
    /// AddSource throws if a name is added twice. CatalogueReader reports tables with equal names
    /// as faults, so they don't get this far.
    /// </summary>
    private static void Add(SourceProductionContext output, string name, string code) =>
        output.AddSource(name + ".g.cs", SourceText.From(code, Encoding.UTF8));

    /// <summary>
    /// Expects a line number that counts from zero, as CatalogueReader stores it. The location
    /// covers the line without its line break.
    /// </summary>
    private static Location LocationOf(string path, SourceText text, int line)
    {
        var span = text.Lines[line].Span;
        return Location.Create(path, span, text.Lines.GetLinePositionSpan(span));
    }
}
