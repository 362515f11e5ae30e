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
public sealed class WallsRule() : Rule(laterFolder, unneeded, unlisted)
{
    internal const string Unused = "Unused";

    static readonly DiagnosticDescriptor laterFolder = Error(
        "WALLS",
        "Folder uses a later folder",
        "{0} must not use '{2}' from {1}, which comes later in src/Game/Folders.txt; move '{2}', or move this code to {1}"
    );
    static readonly DiagnosticDescriptor unneeded = Error(
        "WALLS2",
        "Exception in Folders.txt is no longer needed",
        "{0} no longer uses '{1}'; delete it from this line",
        WellKnownDiagnosticTags.CompilationEnd
    );
    static readonly DiagnosticDescriptor unlisted = Error(
        "WALLS3",
        "Folder is missing from Folders.txt",
        "The folder {0} is not listed in src/Game/Folders.txt; add it after all folders that it uses",
        WellKnownDiagnosticTags.CompilationEnd
    );

    /// <param name="number">The folder's position in the list.</param>
    /// <param name="exceptions">The exceptions: what the folder uses from later ones, although it shouldn't.</param>
    /// <param name="line">The folder's line in Folders.txt.</param>
    sealed class FolderEntry(int number, IEnumerable<string> exceptions, Location line)
    {
        internal int Number => number;
        internal Location Line => line;

        /// <summary>
        /// The exceptions. Each has a value that becomes true once a use of it is found. Exceptions that aren't used
        /// have to be deleted.
        /// </summary>
        internal ConcurrentDictionary<string, bool> Exceptions { get; } =
            new(exceptions.Select(static name => new KeyValuePair<string, bool>(name, false)));
    }

    private protected override void Watch(AnalysisContext context) =>
        context.RegisterCompilationStartAction(static start =>
        {
            if (
                start.Options.AdditionalFiles.FirstOrDefault(static file =>
                    Path.GetFileName(file.Path) == "Folders.txt"
                )
                is not { } folderList
            )
                return;
            var folders = Read(folderList);
            var foldersByName = new Lazy<ILookup<string, string>>(() => FoldersByName(start.Compilation));
            start.RegisterSyntaxNodeAction(
                node => Check(node, folders, foldersByName.Value),
                SyntaxKind.IdentifierName,
                SyntaxKind.GenericName
            );
            start.RegisterCompilationEndAction(end =>
            {
                foreach (var folder in folders)
                foreach (var name in folder.Value.Exceptions.Where(static name => !name.Value))
                    end.ReportDiagnostic(Diagnostic.Create(unneeded, folder.Value.Line, folder.Key, name.Key));
                foreach (var file in end.Compilation.SyntaxTrees)
                    if (FolderOf(file) is { } folder && !folders.ContainsKey(folder))
                        end.ReportDiagnostic(Diagnostic.Create(unlisted, Location.Create(file, default), folder));
            });
        });

    static Dictionary<string, FolderEntry> Read(AdditionalText folderList)
    {
        var text = folderList.GetText()!;
        var folders = new Dictionary<string, FolderEntry>();
        foreach (var line in text.Lines)
        {
            var words = $"{line}".Split([' '], StringSplitOptions.RemoveEmptyEntries);
            if (words.Length > 0 && !words[0].StartsWith("#"))
                folders.Add(
                    words[0],
                    new(
                        folders.Count,
                        words.Skip(1),
                        Location.Create(folderList.Path, line.Span, text.Lines.GetLinePositionSpan(line.Span))
                    )
                );
        }
        return folders;
    }

    static void Check(
        SyntaxNodeAnalysisContext context,
        Dictionary<string, FolderEntry> folders,
        ILookup<string, string> foldersByName
    )
    {
        var name = (SimpleNameSyntax)context.Node;
        // References in comments may lead to any folder. The build doesn't parse comments, but editors and the
        // formatter do.
        if (name.IsPartOfStructuredTrivia())
            return;
        // Looking up a symbol is slow. Most names don't exist in any later folder, so they can be skipped.
        if (
            !foldersByName.Contains(name.Identifier.ValueText)
            || FolderOf(name.SyntaxTree) is not { } folder
            || !folders.TryGetValue(folder, out var entry)
        )
            return;
        if (!foldersByName[name.Identifier.ValueText].Any(IsLater))
            return;
        if (
            context.SemanticModel.GetSymbolInfo(name, context.CancellationToken).Symbol is not { } symbol
            || FolderOf(symbol) is not { } usedFolder
            || !IsLater(usedFolder)
        )
            return;
        // A class may call its own members in later folders. That's how it leaves a part of its work to them.
        if (
            symbol.ContainingType is { IsStatic: false } type
            && SymbolEqualityComparer.Default.Equals(type, context.ContainingSymbol?.ContainingType)
        )
            return;
        var usedName = symbol is INamedTypeSymbol ? symbol.Name : $"{symbol.ContainingType.Name}.{symbol.Name}";
        if (entry.Exceptions.ContainsKey(usedName))
            entry.Exceptions[usedName] = true;
        else
            context.ReportDiagnostic(Diagnostic.Create(laterFolder, name.GetLocation(), folder, usedFolder, usedName));

        bool IsLater(string usedFolder) =>
            folders.TryGetValue(usedFolder, out var other) && other.Number > entry.Number;
    }

    /// <summary>
    /// The folder that a type belongs to, or a member that another folder adds to a partial type. Null for all other
    /// members, because it's enough to check their type.
    /// </summary>
    static string? FolderOf(ISymbol symbol)
    {
        var type = symbol.ContainingType;
        if (type is null ? symbol is not INamedTypeSymbol : !IsScattered(type))
            return null;
        var folder = MainFolderOf(symbol);
        return type is not null && folder == MainFolderOf(type) ? null : folder;
    }

    /// <summary>
    /// The folder with the file that is named after this type or member, or else with its first part. Null for a static
    /// type that is spread over several folders: each of its members only belongs to the folder that declares it.
    /// </summary>
    static string? MainFolderOf(ISymbol symbol)
    {
        if (symbol.IsStatic && IsScattered(symbol))
            return null;
        var parts = symbol.DeclaringSyntaxReferences.Select(static part => part.SyntaxTree).ToList();
        return parts.Count == 0
            ? null
            : FolderOf(parts.Find(part => Path.GetFileNameWithoutExtension(part.FilePath) == symbol.Name) ?? parts[0]);
    }

    /// <summary>For each name, the folders that have a type or member of that name.</summary>
    static ILookup<string, string> FoldersByName(Compilation game) =>
        (
            from type in TypesIn(game.Assembly.GlobalNamespace)
            from symbol in IsScattered(type) ? type.GetMembers().Prepend(type) : [type]
            let folder = FolderOf(symbol)
            where folder is not null
            select (symbol.Name, folder)
        ).ToLookup(static symbol => symbol.Name, static symbol => symbol.folder);

    static bool IsScattered(ISymbol type) =>
        type is INamedTypeSymbol
        && type.DeclaringSyntaxReferences.Select(static part => FolderOf(part.SyntaxTree)).Distinct().Count() > 1;

    static IEnumerable<INamedTypeSymbol> TypesIn(INamespaceOrTypeSymbol scope) =>
        scope
            .GetMembers()
            .OfType<INamespaceOrTypeSymbol>()
            .SelectMany(static inner => inner is INamedTypeSymbol type ? TypesIn(type).Prepend(type) : TypesIn(inner));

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
