-- Runs once, when the content is up to date and before the first page opens.

require 'pages'

if HOTFIX_ENABLE then
    require 'patches'
end
