using System;
using System.Collections.Concurrent;
using System.Collections.Generic;
using System.IO;
using System.Linq;
using Microsoft.CodeAnalysis;
using Microsoft.CodeAnalysis.CSharp;
using Microsoft.CodeAnalysis.CSharp.Syntax;
using Microsoft.CodeAnalysis.Diagnostics;
using Microsoft.CodeAnalysis.Text;

namespace Kettlorum.Tools;

/// <summary>
/// Checks the dependencies between the folders of src/Game. Folders.txt lists the folders in order, and each may only
/// use those before it. Exceptions are listed there, too. None may be added, and those that are no longer needed have
/// to be deleted.
/// </summary>
[DiagnosticAnalyzer(LanguageNames.CSharp)]
public sealed class WallsRule() : Rule(wall, over, homeless)
{
    internal const string Unused = "Unused";

    static readonly DiagnosticDescriptor wall = Error(
        "WALLS",
        "Folder uses a later folder",
        "{0} must not use '{2}' from {1}, which comes later in src/Game/Folders.txt; move '{2}', or move this code to {1}"
    );
    static readonly DiagnosticDescriptor over = Error(
        "WALLS2",
        "Exception in Folders.txt is no longer needed",
        "{0} no longer uses '{1}'; delete it from this line",
        WellKnownDiagnosticTags.CompilationEnd
    );
    static readonly DiagnosticDescriptor homeless = Error(
        "WALLS3",
        "Folder is missing from Folders.txt",
        "The folder {0} is not listed in src/Game/Folders.txt; add it after all folders that it uses",
        WellKnownDiagnosticTags.CompilationEnd
    );

    /// <param name="number">The folder's position in the list.</param>
    /// <param name="known">The exceptions: what the folder uses from later ones, although it shouldn't.</param>
    /// <param name="line">The folder's line in Folders.txt.</param>
    sealed class Floor(int number, IEnumerable<string> known, Location line)
    {
        internal int Number => number;
        internal Location Line => line;

        /// <summary>
        /// The exceptions. Each has a value that becomes true once a use of it is found. Exceptions that aren't used
        /// have to be deleted.
        /// </summary>
        internal ConcurrentDictionary<string, bool> Known { get; } =
            new(known.Select(static name => new KeyValuePair<string, bool>(name, false)));
    }

    private protected override void Watch(AnalysisContext context) =>
        context.RegisterCompilationStartAction(static start =>
        {
            if (
                start.Options.AdditionalFiles.FirstOrDefault(static file =>
                    Path.GetFileName(file.Path) == "Folders.txt"
                )
                is not { } plan
            )
                return;
            var floors = Read(plan);
            var homes = new Lazy<ILookup<string, string>>(() => Homes(start.Compilation));
            start.RegisterSyntaxNodeAction(
                at => Check(at, floors, homes.Value),
                SyntaxKind.IdentifierName,
                SyntaxKind.GenericName
            );
            start.RegisterCompilationEndAction(end =>
            {
                foreach (var floor in floors)
                foreach (var name in floor.Value.Known.Where(static name => !name.Value))
                    end.ReportDiagnostic(Diagnostic.Create(over, floor.Value.Line, floor.Key, name.Key));
                foreach (var file in end.Compilation.SyntaxTrees)
                    if (FolderOf(file) is { } room && !floors.ContainsKey(room))
                        end.ReportDiagnostic(Diagnostic.Create(homeless, Location.Create(file, default), room));
            });
        });

    static Dictionary<string, Floor> Read(AdditionalText plan)
    {
        var text = plan.GetText()!;
        var floors = new Dictionary<string, Floor>();
        foreach (var line in text.Lines)
        {
            var words = $"{line}".Split([' '], StringSplitOptions.RemoveEmptyEntries);
            if (words.Length > 0 && !words[0].StartsWith("#"))
                floors.Add(
                    words[0],
                    new(
                        floors.Count,
                        words.Skip(1),
                        Location.Create(plan.Path, line.Span, text.Lines.GetLinePositionSpan(line.Span))
                    )
                );
        }
        return floors;
    }

    static void Check(SyntaxNodeAnalysisContext at, Dictionary<string, Floor> floors, ILookup<string, string> homes)
    {
        var name = (SimpleNameSyntax)at.Node;
        // References in comments may lead to any folder. The build doesn't parse comments, but editors and the
        // formatter do.
        if (name.IsPartOfStructuredTrivia())
            return;
        // Looking up a symbol is slow. Most names don't exist in any later folder, so they can be skipped.
        if (
            !homes.Contains(name.Identifier.ValueText)
            || FolderOf(name.SyntaxTree) is not { } room
            || !floors.TryGetValue(room, out var own)
        )
            return;
        if (!homes[name.Identifier.ValueText].Any(IsAbove))
            return;
        if (
            at.SemanticModel.GetSymbolInfo(name, at.CancellationToken).Symbol is not { } thing
            || HomeOf(thing) is not { } home
            || !IsAbove(home)
        )
            return;
        var known = thing is INamedTypeSymbol ? thing.Name : $"{thing.ContainingType.Name}.{thing.Name}";
        if (own.Known.ContainsKey(known))
            own.Known[known] = true;
        else
            at.ReportDiagnostic(Diagnostic.Create(wall, name.GetLocation(), room, home, known));

        bool IsAbove(string home) => floors.TryGetValue(home, out var other) && other.Number > own.Number;
    }

    /// <summary>
    /// The folder that a type or member belongs to. A partial type that is spread over several folders belongs to the
    /// one with the file that is named after it. But if such a type is static, each of its members belongs to the
    /// folder that declares it. Null for anything else, such as the members of ordinary types.
    /// </summary>
    static string? HomeOf(ISymbol thing)
    {
        if (
            thing is INamedTypeSymbol
                ? thing.ContainingType is not null || IsScattered(thing)
                : !IsScattered(thing.ContainingType)
        )
            return null;
        var parts = thing.DeclaringSyntaxReferences.Select(static part => part.SyntaxTree).ToList();
        return parts.Count == 0
            ? null
            : FolderOf(parts.Find(part => Path.GetFileNameWithoutExtension(part.FilePath) == thing.Name) ?? parts[0]);
    }

    /// <summary>For each name, the folders that have a type or member of that name.</summary>
    static ILookup<string, string> Homes(Compilation game) =>
        (
            from type in game.Assembly.GlobalNamespace.GetNamespaceMembers().SelectMany(TypesIn)
            from thing in IsScattered(type) ? type.GetMembers() : [type]
            let home = HomeOf(thing)
            where home is not null
            select (thing.Name, home)
        ).ToLookup(static thing => thing.Name, static thing => thing.home);

    static bool IsScattered(ISymbol? type) =>
        type is INamedTypeSymbol { IsStatic: true }
        && type.DeclaringSyntaxReferences.Select(static part => FolderOf(part.SyntaxTree)).Distinct().Count() > 1;

    static IEnumerable<INamedTypeSymbol> TypesIn(INamespaceSymbol space) =>
        space.GetTypeMembers().Concat(space.GetNamespaceMembers().SelectMany(TypesIn));

    /// <summary>
    /// The folder in src/Game that a file is in. For pages of the picture book, that's always "PictureBook". Null if
    /// the file isn't in any of these folders.
    /// </summary>
    internal static string? FolderOf(SyntaxTree file)
    {
        var folders = file.FilePath.Split(Path.DirectorySeparatorChar);
        var game = Array.LastIndexOf(folders, "Game");
        if (game <= 0 || folders[game - 1] != "src" || folders.Length <= game + 2 || folders[game + 1] == "obj")
            return null;
        return folders[folders.Length - 1].EndsWith("Pages.cs", StringComparison.Ordinal)
            ? "PictureBook"
            : folders[game + 1];
    }
}
